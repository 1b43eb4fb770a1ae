#pragma once
#include "backend/cloud/CloudCopy.hpp"
#include "backend/cloud/QueueSender.hpp"
#include "backend/cloud/SaveTracker.hpp"
#include "kernel/services/WaitQueue.hpp"

/// The cloud save: keeps a copy of the save document on the backend, an object for each entry. From the first run on it
/// queues what changes; it sends once its start-up has settled which of the two copies counts. There is one for the
/// whole game, in the locator; `CloudSaveController` starts it. Its routines throw what `BackendClient` throws.
class KVN_Storage final : public Object {
public:
    KVN_Storage();
    std::string DebugName() const override { return "KVN_Storage"; }
    /// Called also with each later session. With that of another user nothing is sent until a new start-up has ended.
    void InitClient(BackendClient& client, SharedSession session);

    static bool IsEnabled();
    /// Switches cloud saving on, for good.
    void EnableCloudSaves();

    // ---- The two copies
    /// What the choice shows of a copy.
    struct Progress {
        int GlobalLevelID = 0;  ///< the number of the main quest
        std::string LastDate{}; ///< of its last save; empty when nobody knows
    };
    static Progress LocalProgress();
    const Progress& CloudProgress() const { return _cloudProgress; }
    /// Asks the server. True when the player must choose: its copy has cloud saving on, and is further or another game.
    RoutineOf<bool> IsCloudSaveHasFutherProgress();
    /// Whether the server has said that its copy is another user's, or has taken the place of this game's.
    bool IsCopyOfAnotherGame() const;

    // ---- The start-up
    /// Has the loading screen wait for the player's choice. Nothing is sent before the start-up has ended.
    void PauseGameLoading();
    enum class StartCloudSaveType : int {
        Init,     ///< there was nothing to choose
        UseCloud, ///< the game begins again from the server's copy
        UseLocal  ///< the server's copy is deleted
    };
    /// Returns at once. After a failure the game goes on with the local save, and nothing is sent.
    void StartCloudSaves(StartCloudSaveType type);
    bool IsInited() const { return _state > State::Choosing; }
    bool IsStarting() const { return _state > State::Waiting && _state < State::Ready; }
    bool IsInitCompleted() const { return _state == State::Ready; }
    bool IsReadingCloudStorage() const { return _state == State::Restoring; }
    float SyncStorageProgress() const { return _copy.SyncStorageProgress(); } ///< 0 to 1
    Event<> OnStartReadStorageData;
    Event<> OnSyncStorageData;    ///< the server's copy has become the game's document
    Event<> OnSyncPersistantData; ///< the server's persistent collection has got into the document

    // ---- The queue
    const UploadQueue& Queue() const { return _tracker.Queue(); }
    /// Queues every entry of the save, in place of what is queued.
    void ForceTrackEntireSave() { _tracker.ForceTrackEntireSave(); }
    /// Queues every entry, too, but not before cloud saving is switched on.
    static void RequestForceTrack() { SaveTracker::RequestForceTrack(); }
    void ForceClearCachedObjects() { _tracker.ForceClearCachedObjects(); }

    // ---- Sending, also while cloud saving is off
    bool IsSendingAvailable() const;
    /// Starts a pass through the whole queue.
    void ForceSendSaveBatch();
    using SendFilter = QueueSender::SendFilter;
    /// Sends these now, as far as they are queued.
    Routine StartSendingDataToServerAsync(std::vector<SendFilter> filters);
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

    /// In the order of a start, which either ends well or fails. What may be done now follows from it.
    enum class State { Waiting, Choosing, Starting, Restoring, Ready, Failed };

    void HoldGameLoading(State state);
    void ReleaseGameLoading(State state);
    static Routine ReleaseSoon(std::shared_ptr<WaitQueue::WaitHandler> handler);
    Routine StartUp(StartCloudSaveType type);
    Routine RestartGame();
    Routine SyncLocalStorage();
    Routine KeepLocalStorage();
    Routine SyncUserPersistentData(bool isOwnCopy);
    RoutineOf<bool> IsLocalHasNewerPersistantData(bool isOwnCopy);
    bool IsLocalPurseNewer(const std::string& cloudStamp, bool isOwnCopy) const;
    void TrackSelectProgressEvent(const std::string& result, const std::string& error) const;

    State _state = State::Waiting;
    RoutineId _startUp = 0;
    std::shared_ptr<WaitQueue::WaitHandler> _loadingWaitHandler; ///< while the loading screen is held
    Progress _cloudProgress;
    std::string _cloudMark;
    std::string _askedPurseStamp; ///< of what he had paid for when the game began to ask the server

    SaveTracker _tracker;
    CloudCopy _copy;
    QueueSender _sender{*this, _tracker, _copy};
};
