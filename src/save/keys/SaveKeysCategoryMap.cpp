/*
 * Listens to changes of save data and keeps the first category of a key, in separate maps for
 * scene keys and external keys. Look-ups go to a merged copy, which is made at the first look-up.
 */
#include "save/keys/SaveKeysCategoryMap.hpp"
#include "kernel/assets/RootDatabase.hpp"

DESCRIBE(SaveKeysCategoryMap) { FIELDS(_keyCategory, _externalKeysCategory); }

void SaveKeysCategoryMap::OnEnabled()
{
    SaveService::OnSaveDataChangedEvent.Add(this, &SaveKeysCategoryMap::OnSaveDataChanged);
}

void SaveKeysCategoryMap::OnSaveDataChanged(const SaveService::SaveObjectArgs& args)
{
    BindCategoryToKey(std::string(args.key), std::string(args.category), args.external);
}

void SaveKeysCategoryMap::BindCategoryToKey(const std::string& key, const std::string& category, bool external)
{
    // A key that is known in either map is not bound again, so this function cannot put it into
    // both.
    const bool isKnown = _keyCategory.Find(key) || _externalKeysCategory.Find(key);
    if (!isKnown && !key.empty() && !category.empty())
        (external ? _externalKeysCategory : _keyCategory)[key] = category;
}

const std::string* SaveKeysCategoryMap::TryGetCategory(const std::string& key)
{
    if (!_allKeysCategory) {
        _allKeysCategory = _externalKeysCategory;
        // Scene keys are copied last, so their category wins if the stored maps share a key.
        for (const std::string& sceneKey : _keyCategory.Keys())
            (*_allKeysCategory)[sceneKey] = *_keyCategory.Find(sceneKey);
    }
    return _allKeysCategory->Find(key);
}

void SaveKeysCategoryMap::BindCategoryToKeyGlobal(const std::string& key, const std::string& category)
{
    if (const Ref map = RootDatabase::Get<SaveKeysCategoryMap>()) map->BindCategoryToKey(key, category, false);
}

const std::string* SaveKeysCategoryMap::TryGetKeyCategoryGlobal(const std::string& key)
{
    const Ref map = RootDatabase::Get<SaveKeysCategoryMap>();
    return map ? map->TryGetCategory(key) : nullptr;
}
