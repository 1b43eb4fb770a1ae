#pragma once
#include "engine/object/Asset.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "save/SaveService.hpp"

/// Remembers the category with which each save key was first written. The save document itself does not store
/// categories.
class SaveKeysCategoryMap final : public Asset {
public:
    DESCRIBED(SaveKeysCategoryMap);

    /// Does nothing when the key has a category already.
    void BindCategoryToKey(const std::string& key, const std::string& category, bool external);
    /// Keys that are bound after the first call of this function are not found.
    const std::string* TryGetCategory(const std::string& key);

    // The same, with the game's own map
    static void BindCategoryToKeyGlobal(const std::string& key, const std::string& category);
    static const std::string* TryGetKeyCategoryGlobal(const std::string& key);

protected:
    void OnEnabled() override;

private:
    using Categories = EngineSerializedDictionary<std::string, std::string>;
    void OnSaveDataChanged(const SaveService::SaveObjectArgs& args);

    Categories _keyCategory, _externalKeysCategory;
    std::optional<Categories> _allKeysCategory;
};
