#pragma once
#include "engine/object/SceneObject.hpp"
#include "save/ISaveable.hpp"

/// The keys that objects give their saveables by the setting "saveKey":
/// - The first saveable of an object gets the object's key, each further one "key.ClassName".
/// - A key that begins with a dot goes on from that of the nearest object above it that has one. What a template calls
///   ".panel" is "mill.panel" in the copy with the key "mill".
struct AuthoredSaveKey {
    ISaveable* saveable;
    std::string key;

    /// Finds them in hierarchy order. What stands below another `TemplateSaveKeysContainer` is left to that.
    static std::vector<AuthoredSaveKey> FindAll(const SceneObject& root);
};
