#pragma once
#include "backend/cloud/CloudCopy.hpp"
#include "backend/cloud/QueueSender.hpp"
#include "backend/cloud/SaveTracker.hpp"
#include "kernel/services/WaitQueue.hpp"

/// The cloud save: keeps a copy of the save on the backend, with one object for each entry. Changes are queued from the
/// first run on. They are uploaded after the start-up, in which the player may have to choose between the local save
/// and the server's copy. `CloudSaveController` starts it. Found through `DiNodeExternal`. Its routines throw what
/// `BackendClient` throws.
class KVN_Storage final : public Object {
public:
    KVN_Storage();
    std::string DebugName() const override { return "KVN_Storage"; }
    /// Call this for each new session. When another user has signed in, uploads stop until a new start-up has ended.
    void InitClient(BackendClient& client, SharedSession session);

    static bool IsEnabled();
    /// Switches cloud saving on, for good.
    void EnableCloudSaves();

    // ---- The two copies
    /// What the player sees of each copy when he has to choose.
    struct Progress {
        int GlobalLevelID = 0;  ///< the main quest that the player has reached
        std::string LastDate{}; ///< when the copy was last saved; empty = unknown
    };
    static Progress LocalProgress();
    const Progress& CloudProgress() const { return _cloudProgress; }
    /// Asks the server whether the player must choose between his save and the copy. He must if the copy is further in
    /// the game, or belongs to another user or playthrough. A copy whose first upload has not ended does not count.
    RoutineOf<bool> IsCloudSaveHasFutherProgress();
    /// Whether the server's copy belongs to another user or another playthrough than this save. Does not ask the
    /// server, but uses the last answer to `IsCloudSaveHasFutherProgress`.
    bool IsCopyOfAnotherGame() const;

    // ---- The start-up
    /// Keeps the loading screen open until the player has chosen.
    void PauseGameLoading();
    enum class StartCloudSaveType : int {
        Init,     ///< goes on with the local save, as there was nothing to choose
        UseCloud, ///< restarts the game from the server's copy
        UseLocal  ///< keeps the local save and deletes the server's copy
    };
    /// Begins the start-up and returns at once. If it fails, the game goes on with the local save and uploads nothing.
    void StartCloudSaves(StartCloudSaveType type);
    bool IsInited() const { return _state > State::Choosing; }
    bool IsStarting() const { return _state > State::Waiting && _state < State::Ready; }
    bool IsInitCompleted() const { return _state == State::Ready; }
    bool IsReadingCloudStorage() const { return _state == State::Restoring; }
    float SyncStorageProgress() const { return _copy.SyncStorageProgress(); } ///< 0 to 1
    Event<> OnStartReadStorageData;
    Event<> OnSyncStorageData;    ///< raised when the server's copy has replaced the save
    Event<> OnSyncPersistantData; ///< raised when the save has taken over the server's `Purse`

    // ---- The queue
    const UploadQueue& Queue() const { return _tracker.Queue(); }
    /// Replaces the queue with all entries of the save.
    void ForceTrackEntireSave() { _tracker.ForceTrackEntireSave(); }
    /// Makes a later `EnableCloudSaves` queue all entries of the save.
    static void RequestForceTrack() { SaveTracker::RequestForceTrack(); }
    void ForceClearCachedObjects() { _tracker.ForceClearCachedObjects(); }

    // ---- Sending by hand: possible after the start-up, even if cloud saving is not switched on
    bool IsSendingAvailable() const;
    /// Starts to upload the whole queue.
    void ForceSendSaveBatch();
    using SendFilter = QueueSender::SendFilter;
    /// Uploads at once the queued objects that match the filters.
    Routine StartSendingDataToServerAsync(std::vector<SendFilter> filters);
    /// The same, but with cloud saving on, the rest of the queue goes up in the same write, as far as a batch holds it.
    Routine SendBatchAsync(std::vector<SendFilter> first);
    void StopSendingToCloudStorage() { _sender.Stop(); }
    void ResumeSendingToCloudStorage() { _sender.Resume(); }
    const SendDataLogs& SendDataToServerLogs() const { return _sender.Logs(); }

    // ---- Deleting: see `CloudCopy`
    RoutineOf<bool> RemoveCloudData(const std::vector<std::string>& categories, const std::vector<std::string>& scenes)
    {
        return _copy.RemoveCloudData(categories, scenes);
    }
    Routine RemoveAllCloudData() { return _copy.RemoveAllCloudData(); }

private:
    bool IsOfThisUser() const;

    /// The steps of the start-up, in their order. It ends with `Ready` or `Failed`.
    enum class State { Waiting, Choosing, Starting, Restoring, Ready, Failed };

    void HoldGameLoading(State state);
    void ReleaseGameLoading(State state);
    static Routine ReleaseSoon(std::shared_ptr<WaitQueue::WaitHandler> handler);
    Routine StartUp(StartCloudSaveType type);
    RoutineOf<std::string> RestartGame();
    Routine SyncLocalStorage(std::string ownSave);
    Routine KeepLocalStorage();
    Routine SyncUserPersistentData(bool isOwnCopy);
    RoutineOf<bool> IsLocalHasNewerPersistantData(bool isOwnCopy);
    bool IsLocalPurseNewer(const std::string& cloudStamp, bool isOwnCopy) const;
    void TrackSelectProgressEvent(const std::string& result, const std::string& error) const;

    State _state = State::Waiting;
    RoutineId _startUp = 0;
    std::shared_ptr<WaitQueue::WaitHandler> _loadingWaitHandler; ///< keeps the loading screen open
    Progress _cloudProgress;
    std::string _cloudMark;
    std::string _askedPurseStamp; ///< timestamp that the local purse had before the server was asked for its purse

    SaveTracker _tracker;
    CloudCopy _copy;
    QueueSender _sender{*this, _tracker, _copy};
};
