/*
 * Keeps the table texts in memory, but writes only the pinned ones to the file. `Start` loads that
 * file and hooks `Save` to the save service. Imports then add the other texts, which last only for
 * this run, and `SetCacheState` decides what the next `Save` writes.
 */
#include "config/tables/RemoteConfigsCacheService.hpp"
#include "config/tables/CellText.hpp"
#include "engine/data/Json.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/storage/SaveFileRuntimeUtility.hpp"

DESCRIBE(RemoteConfigsCacheService::CachedRemoteData) { FIELDS(UniqueName, JsonData, Enabled); }
DESCRIBE(RemoteConfigsCacheService::SaveData) { FIELDS(data); }

static constexpr const char* cacheFile = "remotes_cached_data";

void RemoteConfigsCacheService::Start()
{
    Load();
    SaveServicePrefs::onSaveCallback.Add(this, &RemoteConfigsCacheService::Save);
    DiNodeExternal::Add(*this);
}

void RemoteConfigsCacheService::Load()
{
    auto saved = SaveFileRuntimeUtility::TryReadFileJson<SaveData>(cacheFile);
    // Without a file `_savedText` stays empty, so the first `Save` writes one even if nothing is
    // pinned.
    if (!saved) return;
    _cache = std::move(saved->data);
    // Written anew from the loaded data instead of taken from the file, so that a difference in
    // layout alone does not cause a write.
    _savedText = WritePinned();
}

std::string RemoteConfigsCacheService::WritePinned() const
{
    SaveData pinned;
    // Unpinning a table removes it from this text, and with the next `Save` from the file.
    std::copy_if(_cache.begin(), _cache.end(), std::back_inserter(pinned.data),
                 [](const CachedRemoteData& table) { return table.Enabled; });
    // Parsed again only to get the indented form.
    return Json::Parse(WriteRecord(pinned)).WriteIndented();
}

void RemoteConfigsCacheService::Save()
{
    std::string text = WritePinned();
    if (text == _savedText) return; // true nearly always
    SaveFileRuntimeUtility::WriteFile(cacheFile, text, ".json");
    _savedText = std::move(text);
}

void RemoteConfigsCacheService::AddRemoteCache(const std::string& uniqueName, const std::string& json)
{
    // The existing text wins, so a pinned one is not replaced by a newer import.
    if (Find(uniqueName))
        Log::Info("Remote type already cached: " + uniqueName);
    else
        _cache.push_back({uniqueName, json});
}

void RemoteConfigsCacheService::SetCacheState(const std::string& uniqueName, bool state)
{
    // An unknown name changes nothing, and a table already in this state is not logged again.
    for (CachedRemoteData& table : _cache)
        if (table.UniqueName == uniqueName && table.Enabled != state) {
            table.Enabled = state;
            Log::Info("Remote cache set state to:" + CellText::Write(state) + ", name: " + uniqueName);
        }
}

bool RemoteConfigsCacheService::GetCacheState(const std::string& uniqueName) const
{
    const CachedRemoteData* const table = Find(uniqueName);
    return table && table->Enabled;
}

// A table with an empty text gives the same result as a missing one; only the log tells them
// apart.
std::string RemoteConfigsCacheService::GetCacheJson(const std::string& uniqueName) const
{
    const CachedRemoteData* const table = Find(uniqueName);
    if (!table) Log::Info("Remote type not found: " + uniqueName);
    return table ? table->JsonData : "";
}

// The pointer leads into `_cache` and must not be kept across `AddRemoteCache`, which may move the
// entries.
const RemoteConfigsCacheService::CachedRemoteData* RemoteConfigsCacheService::Find(const std::string& uniqueName) const
{
    const auto found = std::find_if(_cache.begin(), _cache.end(),
                                    [&](const CachedRemoteData& table) { return table.UniqueName == uniqueName; });
    return found == _cache.end() ? nullptr : &*found;
}
