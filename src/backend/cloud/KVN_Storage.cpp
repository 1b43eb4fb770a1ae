#include "backend/cloud/KVN_Storage.hpp"
#include "backend/account/BackendEvents.hpp"
#include "backend/cloud/CloudNames.hpp"
#include "backend/cloud/CloudNotes.hpp"
#include "backend/cloud/Purse.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "engine/platform/SystemLanguage.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/time/Timestamps.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "quests/reports/QuestLevel.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/SaveStore.hpp"
#include "save/migration/MigrationService.hpp"
#include "save/storage/SaveMethodConfig.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include <algorithm>

static std::string LocalPurseStamp() { return SaveServicePrefs::GetString(CloudNames::PersistantDataTimestampKey); }

KVN_Storage::KVN_Storage()
{
    DiNodeExternal::Add(*this, DiNodeExternal::DefaultDependencyName, true);
    SaveStore::Get().onReplaced.Add(this, [this] { _askedPurseStamp = LocalPurseStamp(); });
}

void KVN_Storage::InitClient(BackendClient& client, SharedSession session)
{
    if (!_copy.UserId().empty() && _copy.UserId() != session->UserId) {
        Engine::Get().routines.Stop(_startUp);
        ReleaseGameLoading(State::Waiting);
    }
    _copy.InitClient(client, std::move(session));
    if (SaveServicePrefs::GetString(CloudNotes::User).empty()) CloudNotes::Set(CloudNotes::User, _copy.UserId());
}

// ---- Switching on

bool KVN_Storage::IsEnabled() { return SaveServicePrefs::GetInt(CloudNames::EnableCloudSaveKey) == 1; }

void KVN_Storage::EnableCloudSaves()
{
    if (IsEnabled()) return;
    SaveServicePrefs::SetInt(CloudNames::EnableCloudSaveKey, 1);
    if (SaveTracker::NeedToForceTrackSaves()) ForceTrackEntireSave();
    TrackBackendEvent("kvn_enable_cloud_saves",
                      "KVN enable cloud saves event: ", JsonObject({{"UserId", _copy.UserId()}}));
    if (!IsInitCompleted()) return;
    _sender.RunSendSavesLoop();
    StartRoutine(_sender, _sender.StartSendingToServer());
}

bool KVN_Storage::IsSendingAvailable() const
{
    if (!IsInitCompleted()) Log::Info("(CLOUD SAVES) Trying to send save before init - abort");
    return _sender.CanSend();
}

void KVN_Storage::ForceSendSaveBatch()
{
    if (IsSendingAvailable()) StartRoutine(_sender, _sender.StartSendingToServer());
}

Routine KVN_Storage::StartSendingDataToServerAsync(std::vector<SendFilter> filters)
{
    if (IsSendingAvailable()) co_await _sender.SendPartialBatch(filters, 0);
}

Routine KVN_Storage::SendBatchAsync(std::vector<SendFilter> first)
{
    if (!IsEnabled())
        co_await StartSendingDataToServerAsync(first);
    else if (IsSendingAvailable())
        co_await _sender.SendBatch(first);
}

// ---- The two copies

static constexpr std::string_view saveGameTimestampKey = "save_game_timestamp";

/// Returns none when the moment is missing or unreadable.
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

KVN_Storage::Progress KVN_Storage::LocalProgress()
{
    return MakeProgress(SaveServicePrefs::GetInt(QuestLevel::progressKey),
                        SaveServicePrefs::GetString(saveGameTimestampKey));
}

RoutineOf<bool> KVN_Storage::IsCloudSaveHasFutherProgress()
{
    if (IsInitCompleted()) _askedPurseStamp = LocalPurseStamp(); // the server has all that he had until now
    const CloudCopy::Ids ids{{"{external}default", std::string(CloudNames::EnableCloudSaveKey)},
                             {"{external}meta", std::string(QuestLevel::progressKey)},
                             {"{external}meta", std::string(saveGameTimestampKey)},
                             CloudCopy::MarkId()};
    const CloudCopy::Objects read = co_await _copy.Read(ids);

    const double quest = InvariantNumber::Read(CloudCopy::FindText(read, QuestLevel::progressKey)).value_or(0);
    const bool isNumber = quest >= 0 && quest <= std::numeric_limits<int>::max();
    _cloudProgress = MakeProgress(isNumber ? int(quest) : 0, CloudCopy::FindText(read, saveGameTimestampKey));
    _cloudMark = CloudCopy::FindText(read, CloudNotes::Mark);
    if (CloudCopy::FindText(read, CloudNames::EnableCloudSaveKey) != "1") co_return false;
    co_return IsCopyOfAnotherGame() || LocalProgress().GlobalLevelID < _cloudProgress.GlobalLevelID;
}

bool KVN_Storage::IsCopyOfAnotherGame() const { return !IsOfThisUser() || CloudCopy::IsMarkOfAnotherGame(_cloudMark); }

/// Whether the save has never gone to another user.
bool KVN_Storage::IsOfThisUser() const
{
    return SaveServicePrefs::GetString(CloudNotes::User, _copy.UserId()) == _copy.UserId();
}

// ---- The start-up

void KVN_Storage::PauseGameLoading() { HoldGameLoading(State::Choosing); }

/// Each state has a hold of its own, which does not end with an earlier one.
void KVN_Storage::HoldGameLoading(State state)
{
    ReleaseGameLoading(state);
    _loadingWaitHandler = std::make_shared<WaitQueue::WaitHandler>();
    DiNodeExternal::CreateOrGet<WaitQueue>("loading_wait_queue", true).AddWaitHandler(_loadingWaitHandler);
}

void KVN_Storage::ReleaseGameLoading(State state)
{
    _state = state;
    if (const auto handler = std::exchange(_loadingWaitHandler, {})) handler->IsReady = true;
}

void KVN_Storage::StartCloudSaves(StartCloudSaveType type)
{
    const bool hasChosen = _state == State::Choosing || type == StartCloudSaveType::UseCloud;
    Engine::Get().routines.Stop(_startUp);
    HoldGameLoading(State::Starting);
    if (!hasChosen) StartRoutine(*this, ReleaseSoon(_loadingWaitHandler));
    _startUp = StartRoutine(*this, StartUp(type));
}

/// A player who had nothing to choose does not wait for a silent server: what he has paid for then comes while he
/// plays.
Routine KVN_Storage::ReleaseSoon(std::shared_ptr<WaitQueue::WaitHandler> handler)
{
    co_await RealSeconds{4};
    handler->IsReady = true;
}

Routine KVN_Storage::StartUp(StartCloudSaveType type)
{
    try {
        while (_sender.IsWriting()) co_await NextFrame{};
        if (type == StartCloudSaveType::UseCloud) {
            const std::string ownSave = co_await RestartGame();
            co_await SyncLocalStorage(ownSave);
            TrackSelectProgressEvent("cloud", "");
        } else if (type == StartCloudSaveType::UseLocal) {
            co_await KeepLocalStorage();
            TrackSelectProgressEvent("local", "");
        } else {
            co_await SyncUserPersistentData(true);
        }
        ReleaseGameLoading(State::Ready);
        if (IsEnabled()) StartRoutine(_sender, _sender.SendAfterStartUp());
    } catch (const std::exception& error) {
        Log::Error(error.what(), this);
        TrackSelectProgressEvent("local", error.what());
        ReleaseGameLoading(State::Failed);
    }
}

void KVN_Storage::TrackSelectProgressEvent(const std::string& result, const std::string& error) const
{
    TrackBackendEvent("kvn_select_progress", "KVN send select save progress event: ",
                      JsonObject({{"result", result}, {"UserId", _copy.UserId()}, {"error", error}}));
}

/// Saves also in the loading scene, where nobody collects records.
static void SaveWhereverTheGameIs()
{
    if (SaveService::GetInstance())
        User::GetData().SaveData();
    else
        SaveService::ForceSave();
}

/// Opens the loading scene, also from that scene itself: it may have chosen its next scene by the local save. Returns
/// that save as the player has left it, since the old scene changes entries while it ends.
RoutineOf<std::string> KVN_Storage::RestartGame()
{
    Log::Info("(CLOUD SAVES) <color=red>Start removing local save data</color>");
    SaveWhereverTheGameIs();
    std::string ownSave = SaveService::GlobalSave()->Save.Write();
    const auto loading = Scenes::Prepare(Scenes::GetName(0));
    loading->Open();
    while (!loading->IsOpen()) co_await NextFrame{};
    co_return ownSave;
}

/// Puts the server's copy in place of the local save, which stays the game's document until the copy is whole.
Routine KVN_Storage::SyncLocalStorage(std::string ownSave)
{
    Log::Info("(CLOUD SAVES) <color=cyan>Retriving and syncing game save data from server</color>");
    _state = State::Restoring;
    OnStartReadStorageData.RaiseGuarded();

    const auto document = MakeOwned<GlobalSaveConfig>();
    CloudCopy::Objects objects = co_await _copy.IterateByRetrivedCollections();
    if (objects.empty()) throw std::runtime_error("The server has no copy of the save");
    Purse own(objects, IsOfThisUser());
    CloudCopy::LoadData(document->Save, std::move(objects));
    const SaveMethod* const method = SaveMethodConfig::GetMethod();
    if (method) method->KeepIfNewer(document->Save, document->Save.Write());
    const Migration migration = co_await MigrationService::Run(document, true);
    if (migration.HasFailed()) throw std::runtime_error("The server's copy of the save cannot be migrated");

    if (method) method->KeepReplaced(ownSave); // on a full disk, the copy stays the other device's
    const std::string mark = co_await _copy.RenewMark();
    document->Save.ExternalSaves().saveDatas[CloudNotes::Mark] = mark;
    SaveService::SetGlobalConfig(document);
    ForceClearCachedObjects();
    _tracker.TrackMigrationData(migration.difference); // or the server would hold repaired entries beside old ones
    CloudNotes::Set(CloudNotes::User, _copy.UserId());
    if (own.AddToSave()) _tracker.TrackPurse();
    User::GetData().LoadData();
    SaveService::ForceSave();
    OnSyncStorageData.RaiseGuarded();
}

/// Puts the local save in place of the server's copy. If this ends half way, the next start finds another game's copy
/// and tries again, as the save still notes the old mark. The purse goes first: once the copy is this game's, the newer
/// stamp would decide.
Routine KVN_Storage::KeepLocalStorage()
{
    ForceTrackEntireSave();
    co_await SyncUserPersistentData(false);
    const std::vector<std::string> any;
    const bool hasDeleted = co_await _copy.RemoveCloudData(any, any);
    CloudNotes::Set(CloudNotes::User, _copy.UserId());
    if (hasDeleted) SaveWhereverTheGameIs(); // or the next start would take the copy for another game's
}

// ---- What was paid for

/// For the game's own copy the newer purse counts; for another game's copy the server's purse, if there is one. An
/// older purse does not become the newer one by a gem that he earns while a slow server answers.
bool KVN_Storage::IsLocalPurseNewer(const std::string& cloudStamp, bool isOwnCopy) const
{
    const auto cloud = ReadCloudMoment(cloudStamp); // no moment counts as older than any moment
    return (isOwnCopy || !cloud) && ReadCloudMoment(_askedPurseStamp) >= cloud &&
           ReadCloudMoment(LocalPurseStamp()) > cloud;
}

RoutineOf<bool> KVN_Storage::IsLocalHasNewerPersistantData(bool isOwnCopy)
{
    const std::string key(CloudNames::PersistantDataTimestampKey);
    const CloudCopy::Ids ids{{std::string(CloudNames::PersistentData), key}};
    const CloudCopy::Objects read = co_await _copy.Read(ids);
    const std::string cloud = CloudCopy::FindText(read, key);
    const bool isNewer = IsLocalPurseNewer(cloud, isOwnCopy);
    Log::Info("(CLOUD SAVES) compare persistant data timestamp. LOCAL " + LocalPurseStamp() + ", CLOUD " + cloud +
              ", RESULT " + (isNewer ? "True" : "False"));
    co_return isNewer;
}

Routine KVN_Storage::SyncUserPersistentData(bool isOwnCopy)
{
    const bool isLocalNewer = co_await IsLocalHasNewerPersistantData(isOwnCopy);
    if (isLocalNewer)
        co_return Log::Info(
            "(CLOUD SAVES) <color=cyan>Cancel syncing persistant data from server because local data newer</color>");

    Log::Info("(CLOUD SAVES) <color=cyan>Retriving and syncing persistant data from server</color>");
    const CloudCopy::Objects objects = co_await _copy.LoadCategory(std::string(CloudNames::PersistentData));
    if (IsLocalPurseNewer(CloudCopy::FindText(objects, CloudNames::PersistantDataTimestampKey), isOwnCopy))
        co_return; // he has paid meanwhile
    if (!std::ranges::all_of(objects, &Purse::IsSound))
        throw std::runtime_error("The server's persistent data makes no sense");
    if (!objects.empty()) {
        Purse own(objects, IsOfThisUser());
        CloudCopy::LoadData(SaveService::GlobalSave()->Save, objects);
        _tracker.ChangeQueue().RemoveReplaced(objects);
        if (own.AddToSave()) _tracker.TrackPurse();
        SaveStore::Get().NoteChange();
    }
    TrackBackendEvent("kvn_read_persistant_data",
                      "KVN send read persistant data event: ", JsonObject({{"UserId", _copy.UserId()}}));
    OnSyncPersistantData.RaiseGuarded();
}
