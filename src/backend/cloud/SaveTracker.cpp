#include "backend/cloud/SaveTracker.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "backend/cloud/CloudNotes.hpp"
#include "backend/cloud/GainedGems.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "engine/platform/Log.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/time/Timestamps.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/SaveStore.hpp"
#include "save/document/SaveVersion.hpp"
#include "save/keys/SaveKeysCategoryMap.hpp"
#include "save/migration/SaveSystemStartup.hpp"
#include "save/user/UserData.hpp"
#include <map>

static constexpr std::string_view forceTrackKey = "cloud_saves_need_force_track";

SaveTracker::SaveTracker()
{
    SaveService::OnSavesInited.Add(this, &SaveTracker::RunTrackingProcess);
    SaveStore::Get().onBeforeWrite.Add(this, [this] {
        RunTrackingProcess(); // a migrated save is written before `OnSavesInited`
        SaveCachedSaveChanges();
    });
}

void SaveTracker::RunTrackingProcess()
{
    if (std::exchange(_trackSavesRunned, true)) return;
    LoadCachedSaveChanges();
    TrackMigrationData(SaveSystemStartup::LastAppliedMigrationDifference());
    // These entries may be set before anybody tracks them.
    const auto trackOnceMore = [this](std::string_view key, std::string_view category) {
        if (const std::string text = SaveServicePrefs::GetString(key); !text.empty())
            TrackDataForSending(CloudNames::ExternalPart, category, std::string(key), text);
    };
    trackOnceMore("migration_step", "migrations"); // or the restored copy would go through all migrations
    trackOnceMore(SaveVersion::Key, "meta");

    SaveService::OnRemoveSceneEvent.Add(this, &SaveTracker::OnRemoveSceneEvent);
    SaveService::OnSaveDataChangedEvent.Add(this, &SaveTracker::OnSaveEvent);
    SaveStore::Get().onReplaced.Add(this, &SaveTracker::LoadCachedSaveChanges);
    UserData::OnMoneysChangedStatic.Add(this, &SaveTracker::OnMoneysChanged);
}

// ---- Single entries

void SaveTracker::OnSaveEvent(const SaveService::SaveObjectArgs& args)
{
    if (args.dataChanged)
        TrackDataForSending(args.external ? CloudNames::ExternalPart : args.scene_key, args.category,
                            std::string(args.key), args.data);
    // A grant of VIP has saved by the time it is announced, and the stamp must be in that save.
    if (args.external && args.key == "Vip" && args.data == "1") CreatePersistantDataTimestamp();
}

/// Returns the name of the object's collection.
std::string SaveTracker::TrackDataForSending(std::string_view part, std::string_view category, const std::string& key,
                                             std::string_view text)
{
    const std::string collection = CloudNames::Collection(part, category);
    if (category.find(CloudNames::IgnoreCloudCategory) != category.npos || key.empty()) return collection;
    ChangeQueue().Put(collection, CloudNames::ToObjectKey(key),
                      part == CloudNames::ExternalPart ? CloudNames::SimpleFormatValue(text, true) : std::string(text));
    return collection;
}

void SaveTracker::OnRemoveSceneEvent(std::string_view sceneKey)
{
    if (ChangeQueue().ResetScene(sceneKey))
        Log::Info("(CLOUD SAVES) Track removed scene data: " + std::string(sceneKey));
}

// ---- What was paid for

void SaveTracker::OnMoneysChanged(int amount, MoneyType type, ChangeType change, const std::string&)
{
    if (type != MoneyType::HardCurrency || amount == 0) return;
    if (change == ChangeType::add) {
        GainedGems gems = GainedGems::Load();
        gems.count = Amount::Add(gems.count, std::max(amount, 0));
        gems.Save();
    }
    TrackPurse();
}

void SaveTracker::TrackPurse()
{
    TrackGainedGems();
    CreatePersistantDataTimestamp();
}

void SaveTracker::TrackGainedGems()
{
    const GainedGems gems = GainedGems::Load();
    const StorageObject sum = gems.ToObject();
    if (gems.count > 0) ChangeQueue().Put(sum.collection, sum.key, sum.value);
}

/// The new stamp is later than the last one, even if that came from a device whose clock is ahead.
void SaveTracker::CreatePersistantDataTimestamp()
{
    Log::Info("(CLOUD SAVES) persistant data changed, create timestamp");
    const std::string last = SaveServicePrefs::GetString(CloudNames::PersistantDataTimestampKey);
    const double earliest = (Timestamps::IsSound(last) ? InvariantNumber::Read(last).value_or(0) : 0) + 0.001;
    SaveServicePrefs::SetString(CloudNames::PersistantDataTimestampKey,
                                InvariantNumber::Write(std::max(Timestamps::GetTimestamp(), earliest)), "iaps");
}

// ---- Many at once

static std::string_view FindCloudCategory(std::string_view part, const std::string& key, std::string_view fallback)
{
    // The start-up looks for these in their collections, so they cannot go without.
    static const std::map<std::string, std::string_view> forceTrackCategoryMap{{"Vip", "iaps"},
                                                                               {"noads_vip", "iaps"},
                                                                               {"Ruby_value", "iaps"},
                                                                               {"vip_timestamp", "iaps"},
                                                                               {"persistant_data_timestamp", "iaps"},
                                                                               {"cloud_saves_enabled", "default"},
                                                                               {"Global_event_level_id", "meta"},
                                                                               {"save_game_timestamp", "meta"}};
    if (const std::string* const category = SaveKeysCategoryMap::TryGetKeyCategoryGlobal(key)) return *category;
    const auto found = forceTrackCategoryMap.find(key);
    return part == CloudNames::ExternalPart && found != forceTrackCategoryMap.end() ? found->second : fallback;
}

void SaveTracker::ForceTrackEntireSave()
{
    Log::Info("(CLOUD SAVES) <color=green>Force track entire save for sending</color>");
    // Queued entries keep their collection: without one, an entry would lose against its older self on the server.
    std::map<std::pair<std::string, std::string>, std::string> queuedCategories;
    const std::vector<StorageObject> queued = _queue.Objects();
    for (const StorageObject& object : queued) {
        const auto [part, category] = CloudNames::SplitCollectionName(object.collection);
        if (category != CloudNames::UnknownCategory)
            queuedCategories[{part, CloudNames::ToSaveKey(object.key)}] = category;
    }
    ChangeQueue().RemoveObjects();

    const auto trackPart = [&](const std::string& part, const SceneSave& save) {
        for (const auto& [key, text] : save.saveDatas.Members()) {
            if (!text || CloudNotes::IsNote(key)) continue;
            const auto known = queuedCategories.find({part, key});
            TrackDataForSending(part,
                                known != queuedCategories.end()
                                    ? known->second
                                    : FindCloudCategory(part, key, CloudNames::UnknownCategory),
                                key, *text);
        }
    };
    const GlobalSave& document = SaveService::GlobalSave()->Save;
    for (const auto& [sceneKey, scene] : document.ScenesSaves().Members()) trackPart(sceneKey, scene);
    trackPart(std::string(CloudNames::ExternalPart), document.ExternalSaves());
    TrackGainedGems();
    SaveServicePrefs::SetInt(forceTrackKey, 0);
}

void SaveTracker::RequestForceTrack() { SaveServicePrefs::SetInt(forceTrackKey, 1); }
bool SaveTracker::NeedToForceTrackSaves() { return SaveServicePrefs::GetInt(forceTrackKey) == 1; }

static const Json* FindInDifference(const Json* difference, std::string_view member)
{
    return difference && difference->Is(Json::Kind::Object) ? difference->Find(member) : nullptr;
}

/// Queues what a migration has changed. In its difference, "-" names what stands there afterwards.
void SaveTracker::TrackMigrationData(const Json& difference)
{
    if (!difference.Is(Json::Kind::Object)) return;
    std::string log;
    const auto trackPart = [&](std::string_view part, const Json* change, std::string_view fallback) {
        const Json* const added = FindInDifference(change, "-"); // a whole scene
        const Json* const entries = FindInDifference(added ? added : change, "saveDatas");
        if (!entries || !entries->Is(Json::Kind::Object)) return;
        for (const auto& [key, entry] : entries->Members()) {
            const Json* const after = added ? &entry : FindInDifference(&entry, "-");
            if (!after || after->Is(Json::Kind::Null)) continue;
            const std::string collection =
                TrackDataForSending(part, FindCloudCategory(part, key, fallback), key, after->ToText());
            log += "track migration change - key: " + key + ", value: " + after->ToText() +
                   ", category: " + collection + '\n';
        }
    };
    trackPart(CloudNames::ExternalPart, difference.Find("ExternalSaves"), "default");
    if (const Json* const scenes = difference.Find("ScenesSaves"))
        for (const auto& [sceneKey, change] : scenes->Members())
            trackPart(sceneKey, &change, CloudNames::UnknownCategory);
    Log::Info("{CLOUD SAVE} found save changes after migration: \n" + log);
}

// ---- The queue in the save

UploadQueue& SaveTracker::ChangeQueue()
{
    _isRecordOutdated = true;
    return _queue;
}

/// Each document has its own queue.
void SaveTracker::LoadCachedSaveChanges()
{
    // A game that is in the cloud already, without a mark, belongs to a copy from before there were any.
    if (!KVN_Storage::IsEnabled() && SaveServicePrefs::GetString(CloudNotes::Mark).empty()) CloudNotes::RenewMark();
    ForceClearCachedObjects();
    if (!_queue.Read(SaveServicePrefs::GetString(CloudNotes::Queue))) {
        SaveDamage::Report(CloudNotes::Queue);
        ForceTrackEntireSave();
    }
    // A save from before gems were counted begins to count.
    if (!SaveServicePrefs::HasKey(CloudNotes::Gems)) TrackGainedGems();
}

/// To be called right before each write of the document, so that what is on the disk always lists all that the server
/// lacks of it.
void SaveTracker::SaveCachedSaveChanges()
{
    if (std::exchange(_isRecordOutdated, false)) CloudNotes::Set(CloudNotes::Queue, _queue.Write());
}
