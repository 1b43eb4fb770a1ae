#pragma once
#include "engine/data/Json.hpp"

/// An authored file below "content/". Errors in it are reported with the file's name.
class ContentFile {
public:
    explicit ContentFile(std::string path);
    /// The paths of all files in this folder of "content/" and in its subfolders, sorted.
    static std::vector<std::string> FindAll(const std::string& folder);
    /// Joins the members of all files in the folder into one JSON object. Throws when two files have the same key.
    static Json ReadAll(const std::string& folder);

    const std::string& Path() const { return _path; } ///< such as "scenes/World_2.json"
    /// Calls `read(json)` with the file's content. Adds the file's name to errors thrown by `read`.
    template <class Action> void Read(const Action& read) const
    {
        try {
            read(_json);
        } catch (const std::exception& error) {
            Fail(error);
        }
    }

private:
    [[noreturn]] void Fail(const std::exception& error) const;

    std::string _path;
    Json _json;
};
