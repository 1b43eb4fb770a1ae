/*
 * Connects the shared records to the save callback: `SaveAll` of the base class runs at each
 * `onSaveCallback` and comes back to `HasSave` and `Write` here, which pass on to `SaveService`.
 */
#include "save/keys/ExternalSaveKeysContainer.hpp"
#include "save/SaveServicePrefs.hpp"

ExternalSaveKeysContainer::ExternalSaveKeysContainer()
{
    SaveServicePrefs::onSaveCallback.Add(this, &ExternalSaveKeysContainer::SaveAll);
}

bool ExternalSaveKeysContainer::HasSave(std::string_view key) const { return SaveService::HasExternalKey(key); }

void ExternalSaveKeysContainer::Write(const ISaveable&, std::string_view key, const std::string& record,
                                      std::string_view category)
{
    SaveService::SetExternalSaveData(key, record, category);
}
