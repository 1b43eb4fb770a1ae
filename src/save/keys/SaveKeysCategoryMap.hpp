#pragma once
#include "engine/data/Dictionary.hpp"
#include "engine/object/Asset.hpp"
#include "save/SaveService.hpp"
#include <optional>

/// Remembers the category of each save key, from its first write on: the save document does not hold it.
class SaveKeysCategoryMap final : public Asset {
public:
    DESCRIBED(SaveKeysCategoryMap);
    struct KeyCategory {
        std::string key, category;
        DESCRIBED(KeyCategory);
    };

    /// A key keeps the category that it got first.
    void BindCategoryToKey(std::string_view key, std::string_view category, bool external);
    /// Only of keys that were bound before the first question; others follow in the next run.
    const std::string* TryGetCategory(std::string_view key);

    // Of the game's map
    static void BindCategoryToKeyGlobal(std::string_view key, std::string_view category);
    static const std::string* TryGetKeyCategoryGlobal(std::string_view key);

protected:
    void OnEnabled() override;

private:
    void OnSaveDataChanged(const SaveService::SaveObjectArgs& args);

    std::vector<KeyCategory> _keyCategory, _externalKeysCategory;
};
