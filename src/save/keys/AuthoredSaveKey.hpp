#pragma once
#include "engine/object/SceneObject.hpp"
#include "save/ISaveable.hpp"

/// How the setting "saveKey" of an object gives save keys to its components:
/// - The first component that is saved gets the object's key, each further one "key.ClassName".
/// - A key that begins with a dot is appended to the key of the nearest object above that has one. So ".panel" in a
///   template becomes "mill.panel" in the copy with the key "mill".
struct AuthoredSaveKey {
    ISaveable* saveable;
    std::string key;

    /// Finds all keys, in hierarchy order, except those that a `TemplateSaveKeysContainer` below `root` finds itself.
    static std::vector<AuthoredSaveKey> FindAll(const SceneObject& root);
};
