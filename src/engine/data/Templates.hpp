#pragma once
#include "engine/object/SceneObject.hpp"
#include <map>

/// The objects that the game copies. Each is a file below "content/templates/", has that file's name, and is read at
/// first use.
class Templates {
public:
    /// Finds a template by its name or by its path, such as "windows/ShopWindow". Returns none when there is no such
    /// file. Throws when the file has a fault.
    static SceneObject* Find(std::string_view name);
    static std::vector<std::string> GetNames();

    /// Makes a copy without a parent, for a scene or another template that is being read and contains this template.
    static std::unique_ptr<SceneObject> Copy(std::string_view name);

    Templates();

private:
    struct Entry {
        std::string path; ///< "windows/ShopWindow"
        Ref<SceneObject> object;
        bool isBeingRead = false;
    };
    static Entry* FindEntry(std::string_view name);
    static void Read(Entry& entry);

    std::map<std::string, Entry, std::less<>> _byName;
};
