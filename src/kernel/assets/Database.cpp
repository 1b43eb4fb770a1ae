/*
 * Finds assets by name in a list whose entries can carry an override for the running game.
 * `SetRuntime` picks the entries and `SetItem` checks and stores the override beside the authored
 * asset, which stays as it is. Unloading a scene drops the overrides.
 */
#include "kernel/assets/Database.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(Database::DataReference) { FIELDS(_data); }
DESCRIBE(Database) { FIELDS(_data); }

void Database::OnEnabled() { Scenes::OnUnloaded().Add(this, &Database::ClearRuntimeOverrides); }

Asset* Database::Item(std::string_view assetName) const
{
    for (const DataReference& entry : _data)
        if (entry.Get() && entry.Get()->name == assetName) return entry.Get();
    return nullptr;
}

void Database::SetItem(int index, std::shared_ptr<Asset> asset)
{
    DataReference& entry = _data[index];
    const Asset* authored = entry._data.Get();
    // The types must be equal; a derived class doesn't fit. A null `asset` passes and removes the
    // override.
    if (asset && (!authored || typeid(*asset) != typeid(*authored)))
        return Log::Error("SO для перезаписи не подходит по типу", this);
    entry._overridedData = std::move(asset);
}

void Database::SetRuntime(const std::shared_ptr<Asset>& asset)
{
    // Goes on after a match, so entries that share type and name are all overridden. `asset` must
    // not be null.
    for (int i = 0; i < Count(); ++i)
        if (const Asset* own = Item(i); own && typeid(*own) == typeid(*asset) && own->name == asset->name)
            SetItem(i, asset);
}

void Database::ClearRuntimeOverrides()
{
    for (DataReference& entry : _data) entry._overridedData = nullptr;
}
