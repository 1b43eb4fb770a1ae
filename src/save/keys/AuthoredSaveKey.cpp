/*
 * Walks down a hierarchy of scene objects and pairs the components that save with the scene with
 * their full keys. Relative keys are resolved upwards through the parents, even above the `root`
 * of the search.
 */
#include "save/keys/AuthoredSaveKey.hpp"
#include "save/keys/TemplateSaveKeysContainer.hpp"

/// Returns an empty text when the key only goes on from one above it that is missing.
static std::string GetWholeSaveKey(const SceneObject& object)
{
    std::string key = object.saveKey;
    // Objects without a key add nothing and are passed over. ".a" below ".b" below "mill" becomes
    // ".b.a", then "mill.b.a".
    for (const SceneObject* above = object.GetParent(); above && key.starts_with('.'); above = above->GetParent())
        key.insert(0, above->saveKey);
    return key.starts_with('.') ? "" : key;
}

static void CollectSaveKeys(const SceneObject& object, std::vector<AuthoredSaveKey>& found)
{
    if (const std::string key = GetWholeSaveKey(object); !key.empty()) {
        bool isFirst = true;
        for (const auto& component : object.GetComponents()) {
            auto* const saveable = dynamic_cast<ISaveable*>(component.get());
            if (!saveable || saveable->Source() != SaveableKeySource::SceneSave) continue;
            found.push_back({saveable, std::exchange(isFirst, false) ? key : key + "." + component->GetType().name});
        }
    }
    // Only children are tested, so a `TemplateSaveKeysContainer` can start the search at its own
    // object.
    for (const auto& child : object.GetChildren())
        if (!child->GetComponent<TemplateSaveKeysContainer>()) CollectSaveKeys(*child, found);
}

std::vector<AuthoredSaveKey> AuthoredSaveKey::FindAll(const SceneObject& root)
{
    std::vector<AuthoredSaveKey> found;
    CollectSaveKeys(root, found);
    return found;
}
