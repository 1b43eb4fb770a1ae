#include "backend/cloud/KVN_Storage.hpp"
#include "backend/account/BackendEvents.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/RaisedFlag.hpp"
#include "engine/platform/Log.hpp"
#include "engine/platform/SystemLanguage.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/Timestamps.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "quests/reports/QuestLevel.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/SaveStore.hpp"
#include "save/migration/MigrationService.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/backend/BackendClient.hpp"
#include <algorithm>
#include <charconv>

void KVN_Storage::InitClient(BackendClient& client, SharedSession session)
{
    if (_session && _session->UserId != session->UserId) {
        Engine::Get().routines.Stop(_startUp);
        ReleaseGameLoading();
        _isInitCompleted = false;
    }
    _client = &client;
    _session = std::move(session);
    if (SaveServicePrefs::GetString(OwnerKey).empty()) SetOwnEntry(OwnerKey, UserId());
}

bool KVN_Storage::IsSaveOfAnotherUser() const { return SaveServicePrefs::GetString(OwnerKey, UserId()) != UserId(); }

// ---- Switching on

bool KVN_Storage::IsEnabled() { return SaveServicePrefs::GetInt(EnableCloudSaveKey) == 1; }

void KVN_Storage::EnableCloudSaves()
{
    if (IsEnabled()) return;
    SaveServicePrefs::SetInt(EnableCloudSaveKey, 1);
    if (NeedToForceTrackSaves()) ForceTrackEntireSave();
    TrackBackendEvent("kvn_enable_cloud_saves", "KVN enable cloud saves event: ", JsonObject({{"UserId", UserId()}}));
    if (!_isInitCompleted) return;
    RunSendSavesLoop();
    StartRoutine(*this, StartSendingToServer());
}

// ---- The two copies

/// None when it is missing or unreadable.
static std::optional<double> ReadCloudMoment(const std::string& text)
{
    return Timestamps::IsSound(text) ? InvariantNumber::Read(text) : std::nullopt;
}

static KVN_Storage::Progress MakeProgress(int quest, const std::string& timestamp)
{
    KVN_Storage::Progress progress{quest};
    if (const auto moment = ReadCloudMoment(timestamp)) progress.LastDate = SystemLanguage::FormatMoment(*moment);
    return progress;
}

/// Of an entry that all scenes share; empty when the server has none.
static std::string FindCloudText(const std::vector<StorageObject>& objects, std::string_view key)
{
    const auto found = std::ranges::find(objects, key, &StorageObject::key);
    return found == objects.end() ? "" : CloudNames::SimpleFormatValue(found->value, false);
}

KVN_Storage::Progress KVN_Storage::LocalProgress()
{
    return MakeProgress(SaveServicePrefs::GetInt(QuestLevel::progressKey),
                        SaveServicePrefs::GetString(SaveGameTimestampKey));
}

RoutineOf<bool> KVN_Storage::IsCloudSaveHasFutherProgress()
{
    const Ids ids{{"{external}default", std::string(EnableCloudSaveKey), UserId()},
                  {"{external}meta", std::string(QuestLevel::progressKey), UserId()},
                  {"{external}meta", std::string(SaveGameTimestampKey), UserId()}};
    const StorageObjects read = co_await Client().ReadStorageObjectsAsync(_session, ids);

    const double quest = InvariantNumber::Read(FindCloudText(read.objects, QuestLevel::progressKey)).value_or(0);
    const bool isNumber = quest >= 0 && quest <= std::numeric_limits<int>::max();
    _cloudProgress = MakeProgress(isNumber ? int(quest) : 0, FindCloudText(read.objects, SaveGameTimestampKey));
    if (FindCloudText(read.objects, EnableCloudSaveKey) != "1") co_return false;
    co_return IsSaveOfAnotherUser() || LocalProgress().GlobalLevelID < _cloudProgress.GlobalLevelID;
}

// ---- The start-up

void KVN_Storage::PauseGameLoading()
{
    _isInitCompleted = false;
    if (_loadingWaitHandler) return;
    _loadingWaitHandler = std::make_shared<WaitQueue::WaitHandler>();
    DiNodeExternal::CreateOrGet<WaitQueue>("loading_wait_queue", true).AddWaitHandler(_loadingWaitHandler);
}

void KVN_Storage::ReleaseGameLoading()
{
    if (const auto handler = std::exchange(_loadingWaitHandler, {})) handler->IsReady = true;
}

void KVN_Storage::StartCloudSaves(StartCloudSaveType type)
{
    _isInited = true;
    Engine::Get().routines.Stop(_startUp);
    PauseGameLoading();
    _startUp = StartRoutine(*this, StartUp(type));
}

Routine KVN_Storage::StartUp(StartCloudSaveType type)
{
    try {
        while (_isWriting) co_await NextFrame{};
        if (type == StartCloudSaveType::UseCloud) {
            co_await RestartGame();
            co_await SyncLocalStorage();
            TrackSelectProgressEvent("cloud", "");
        } else {
            if (type == StartCloudSaveType::UseLocal) co_await KeepLocalStorage();
            co_await SyncUserPersistentData();
            if (type == StartCloudSaveType::UseLocal) TrackSelectProgressEvent("local", "");
        }
        _isInitCompleted = true;
        if (IsEnabled()) StartRoutine(*this, SendAfterStartUp());
    } catch (const std::exception& error) {
        Log::Error(error.what(), this);
        TrackSelectProgressEvent("local", error.what());
    }
    ReleaseGameLoading();
}

void KVN_Storage::TrackSelectProgressEvent(const std::string& result, const std::string& error) const
{
    TrackBackendEvent("kvn_select_progress", "KVN send select save progress event: ",
                      JsonObject({{"result", result}, {"UserId", UserId()}, {"error", error}}));
}

/// In the loading scene nobody collects records.
static void SaveWhereverTheGameIs()
{
    if (SaveService::GetInstance())
        User::GetData().SaveData();
    else
        SaveService::ForceSave();
}

/// Also from the loading scene itself, which may have chosen its next scene by the local save.
Routine KVN_Storage::RestartGame()
{
    Log::Info("(CLOUD SAVES) <color=red>Start removing local save data</color>");
    SaveWhereverTheGameIs();
    const auto loading = Scenes::Prepare(Scenes::GetName(0));
    loading->Open();
    while (!loading->IsOpen()) co_await NextFrame{};
}

/// The local save stays the game's document until the other is whole.
Routine KVN_Storage::SyncLocalStorage()
{
    Log::Info("(CLOUD SAVES) <color=cyan>Retriving and syncing game save data from server</color>");
    const RaisedFlag reading(_isReadingCloudStorage);
    _syncStorageProgress = 0;
    OnStartReadStorageData.RaiseGuarded();

    const auto document = MakeOwned<GlobalSaveConfig>();
    Objects objects = co_await IterateByRetrivedCollections();
    if (objects.empty()) throw std::runtime_error("The server has no copy of the save");
    LoadData(document->Save, std::move(objects));
    const Migration migration = co_await MigrationService::Run(document, true);
    if (migration.HasFailed()) throw std::runtime_error("The server's copy of the save cannot be migrated");

    SaveService::SetGlobalConfig(document);
    ForceClearCachedObjects();
    TrackMigrationData(migration.difference); // or the server would hold repaired entries beside old ones
    SetOwnEntry(OwnerKey, UserId());
    User::GetData().LoadData();
    SaveService::ForceSave();
    OnSyncStorageData.RaiseGuarded();
}

Routine KVN_Storage::KeepLocalStorage()
{
    const std::vector<std::string> any;
    const Ids ids = co_await ListCloudData(any, any);
    ForceTrackEntireSave();
    if (!ids.empty()) SaveWhereverTheGameIs(); // from the first delete on, the disk must list all as lacking
    co_await DeleteCloudData(_session, ids);
    SetOwnEntry(OwnerKey, UserId());
}

// ---- What was paid for

RoutineOf<bool> KVN_Storage::IsLocalHasNewerPersistantData()
{
    const Ids ids{{std::string(CloudNames::PersistentData), std::string(PersistantDataTimestampKey), UserId()}};
    const StorageObjects read = co_await Client().ReadStorageObjectsAsync(_session, ids);
    const std::string local = SaveServicePrefs::GetString(PersistantDataTimestampKey),
                      cloud = FindCloudText(read.objects, PersistantDataTimestampKey);
    const bool isNewer = ReadCloudMoment(local) > ReadCloudMoment(cloud); // none is older than any
    Log::Info("(CLOUD SAVES) compare persistant data timestamp. LOCAL " + local + ", CLOUD " + cloud + ", RESULT " +
              (isNewer ? "True" : "False"));
    co_return isNewer;
}

/// The game would read anything else as nothing, and write that over what was paid for.
static bool IsPersistentValue(const StorageObject& object)
{
    if (object.collection != CloudNames::PersistentData) return false;
    const std::string text = CloudNames::SimpleFormatValue(object.value, false);
    if (object.key == "vip_timestamp") return text.empty() || Timestamps::IsSound(text);
    if (object.key != "Ruby_value" && object.key != "Vip" && object.key != "noads_vip") return true;
    int count = -1;
    const char* const end = text.data() + text.size();
    return std::from_chars(text.data(), end, count).ptr == end && count >= 0;
}

Routine KVN_Storage::SyncUserPersistentData()
{
    const bool isLocalNewer = co_await IsLocalHasNewerPersistantData();
    if (isLocalNewer)
        co_return Log::Info(
            "(CLOUD SAVES) <color=cyan>Cancel syncing persistant data from server because local data newer</color>");

    Log::Info("(CLOUD SAVES) <color=cyan>Retriving and syncing persistant data from server</color>");
    const std::string stamp = SaveServicePrefs::GetString(PersistantDataTimestampKey);
    const Objects objects = co_await LoadCategory(std::string(CloudNames::PersistentData));
    if (stamp != SaveServicePrefs::GetString(PersistantDataTimestampKey)) co_return; // he has paid meanwhile
    if (!std::ranges::all_of(objects, IsPersistentValue))
        throw std::runtime_error("The server's persistent data makes no sense");
    if (!objects.empty()) {
        LoadData(SaveService::GlobalSave()->Save, objects);
        ChangeQueue().RemoveReplaced(objects);
        SaveStore::Get().NoteChange();
    }
    TrackBackendEvent("kvn_read_persistant_data",
                      "KVN send read persistant data event: ", JsonObject({{"UserId", UserId()}}));
    OnSyncPersistantData.RaiseGuarded();
}
