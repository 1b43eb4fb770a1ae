#pragma once
#include "engine/object/SceneObject.hpp"
#include <map>

/// The objects that the game copies. Each is one file below "content/templates/", is named like the file, and is read
/// at first use.
class Templates {
public:
    /// Finds a template by its name or by its path, such as "windows/ShopWindow". Returns none when there is no such
    /// file. Throws when the file has a fault.
    static SceneObject* Find(std::string_view name);
    static SceneObject& Require(std::string_view name); ///< throws instead, and names it
    static std::vector<std::string> GetNames();

    /// Makes a copy that has no parent yet.
    static std::unique_ptr<SceneObject> Copy(std::string_view name);

    Templates();

private:
    struct Entry {
        std::string path; ///< such as "windows/ShopWindow"
        Ref<SceneObject> object;
        bool isBeingRead = false;
    };
    static Entry* FindEntry(std::string_view name);
    static void Read(Entry& entry);

    std::map<std::string, Entry, std::less<>> _byName;
};
