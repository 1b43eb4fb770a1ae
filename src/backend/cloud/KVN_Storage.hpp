#pragma once
#include "backend/cloud/SendDataLogs.hpp"
#include "backend/cloud/UploadQueue.hpp"
#include "engine/time/Cancellation.hpp"
#include "kernel/services/WaitQueue.hpp"
#include "save/SaveService.hpp"

class BackendClient;
class GlobalSave;
class Json;

/// The cloud save: keeps a copy of the save document on the backend, an object for each entry. From the first run on it
/// queues what changes; it sends once its start-up has settled which of the two copies counts. There is one for the
/// whole game, in the locator; `CloudSaveController` starts it. Its routines throw what `BackendClient` throws.
class KVN_Storage final : public Object {
public:
    KVN_Storage();
    std::string DebugName() const override { return "KVN_Storage"; }
    /// Also with each later session. With that of another user nothing is sent until a new start-up has ended.
    void InitClient(BackendClient& client, SharedSession session);

    // ---- The queue: KVN_StorageTracking.cpp
    /// Queues every entry of the save, in place of what is queued.
    void ForceTrackEntireSave();
    /// The same, but not before cloud saving is switched on.
    static void RequestForceTrack();
    void ForceClearCachedObjects();
    const UploadQueue& Queue() const { return _queue; }

    // ---- Switching on and the start-up: KVN_Storage.cpp
    static bool IsEnabled();
    /// For good.
    void EnableCloudSaves();

    /// What the choice shows of a copy.
    struct Progress {
        int GlobalLevelID = 0;  ///< the number of the main quest
        std::string LastDate{}; ///< of its last save; empty when nobody knows
    };
    static Progress LocalProgress();
    const Progress& CloudProgress() const { return _cloudProgress; }
    /// Asks the server. True when the player must choose: its copy has cloud saving on, and is further or another
    /// user's.
    RoutineOf<bool> IsCloudSaveHasFutherProgress();
    /// The save has so far gone to another user than the session's.
    bool IsSaveOfAnotherUser() const;

    /// Holds the loading screen, and all sending, until the start-up has ended.
    void PauseGameLoading();
    enum class StartCloudSaveType : int {
        Init,     ///< there was nothing to choose
        UseCloud, ///< the game begins again from the server's copy
        UseLocal  ///< the server's copy is deleted
    };
    /// Returns at once. After a failure the game goes on with the local save, and nothing is sent.
    void StartCloudSaves(StartCloudSaveType type);
    bool IsInited() const { return _isInited; }
    bool IsStarting() const { return _loadingWaitHandler != nullptr; }
    bool IsInitCompleted() const { return _isInitCompleted; }

    bool IsReadingCloudStorage() const { return _isReadingCloudStorage; }
    float SyncStorageProgress() const { return _syncStorageProgress; } ///< 0 to 1
    Event<> OnStartReadStorageData;
    Event<> OnSyncStorageData;    ///< the server's copy has become the game's document
    Event<> OnSyncPersistantData; ///< the server's persistent collection has got into the document

    // ---- Sending: KVN_StorageSending.cpp
    bool IsSendingAvailable() const;
    /// Starts a pass through the whole queue, also while cloud saving is off.
    void ForceSendSaveBatch();
    struct SendFilter {
        std::string category;          ///< the full name of a collection
        std::vector<std::string> keys; ///< as they travel
    };
    /// Sends these now, as far as they are queued; also while cloud saving is off.
    Routine StartSendingDataToServerAsync(std::vector<SendFilter> filters);
    /// Calls off a write that is under way.
    void StopSendingToCloudStorage();
    void ResumeSendingToCloudStorage();
    const SendDataLogs& SendDataToServerLogs() const { return _sendLogs; }

    // ---- What the server holds: KVN_StorageReading.cpp
    /// All but the persistent collection; with scene keys or full collection names, only those.
    Routine RemoveCloudData(std::vector<std::string> categories, std::vector<std::string> scenes);
    Routine RemoveAllCloudData();

private:
    using Objects = std::vector<StorageObject>;
    using Ids = std::vector<StorageObjectId>;

    void RunTrackingProcess();
    void OnSaveEvent(const SaveService::SaveObjectArgs& args);
    void OnRemoveSceneEvent(std::string_view sceneKey);
    std::string TrackDataForSending(std::string_view part, std::string_view category, const std::string& key,
                                    std::string_view text);
    void TrackMigrationData(const Json& difference);
    void LoadCachedSaveChanges();
    void SaveCachedSaveChanges();
    UploadQueue& ChangeQueue();
    static void CreatePersistantDataTimestamp();
    static bool NeedToForceTrackSaves();
    /// An entry of this device alone, which also a locked save takes.
    static void SetOwnEntry(std::string_view key, std::string text);

    Routine StartUp(StartCloudSaveType type);
    Routine RestartGame();
    Routine SyncLocalStorage();
    Routine KeepLocalStorage();
    Routine SyncUserPersistentData();
    RoutineOf<bool> IsLocalHasNewerPersistantData();
    void ReleaseGameLoading();
    std::string UserId() const { return _session ? _session->UserId : ""; }
    void TrackSelectProgressEvent(const std::string& result, const std::string& error) const;

    void RunSendSavesLoop();
    Routine SendSavesLoop();
    Routine SendAfterStartUp();
    Routine StartSendingToServer();
    Routine SendPass();
    RoutineOf<bool> SendPartialBatch(std::vector<SendFilter> filters, int most);
    void TrackWriteStorageEvent(const Objects& batch);
    bool CanSend() const { return _isInitCompleted && !_isSendingStopped; }

    BackendClient& Client() const;
    RoutineOf<Ids> ListCloudData(std::vector<std::string> categories, std::vector<std::string> scenes);
    Routine DeleteCloudData(SharedSession session, Ids ids);
    RoutineOf<Objects> IterateByRetrivedCollections();
    RoutineOf<Objects> LoadCategory(std::string collection);
    static void LoadData(GlobalSave& save, Objects objects);
    void TrackReadStorageEvent(std::size_t count) const;

    static constexpr std::string_view EnableCloudSaveKey = "cloud_saves_enabled",
                                      SaveGameTimestampKey = "save_game_timestamp",
                                      PersistantDataTimestampKey = "persistant_data_timestamp",
                                      OwnerKey = "cloud_saves_user";

    Ref<BackendClient> _client;
    SharedSession _session;

    UploadQueue _queue;
    bool _trackSavesRunned = false;
    bool _isRecordOutdated = false; ///< the document holds an older queue

    std::shared_ptr<WaitQueue::WaitHandler> _loadingWaitHandler;
    RoutineId _startUp = 0;
    bool _isInited = false, _isInitCompleted = false, _isReadingCloudStorage = false;
    float _syncStorageProgress = 0;
    Progress _cloudProgress;

    bool _sendSavesRunned = false, _sendingInProcess = false, _isSendingStopped = false;
    bool _isWriting = false; ///< one batch at a time, so that an older value never overtakes a newer one
    Cancellation _sendingBatchCancelSource;
    SendDataLogs _sendLogs;
};
