#pragma once
#include "backend/cloud/UploadQueue.hpp"
#include "save/SaveService.hpp"
#include "save/user/MoneyType.hpp"

class Json;

/// Queues all changes of the save for upload, from the first run on and even without a backend. The queue is kept in
/// the save, so it survives a restart.
class SaveTracker final : public Object {
public:
    SaveTracker();
    std::string DebugName() const override { return "SaveTracker"; }

    const UploadQueue& Queue() const { return _queue; }
    UploadQueue& ChangeQueue();
    void ForceClearCachedObjects() { ChangeQueue() = {}; }
    void TrackMigrationData(const Json& difference);

    /// Call this when gems or VIP have changed. It marks the purse of this save (see `Purse`) as newer than the
    /// server's.
    void TrackPurse();

    /// Replaces the queue with all entries of the save.
    void ForceTrackEntireSave();
    static void RequestForceTrack();
    static bool NeedToForceTrackSaves();

private:
    void RunTrackingProcess();
    void OnSaveEvent(const SaveService::SaveObjectArgs& args);
    void OnRemoveSceneEvent(std::string_view sceneKey);
    std::string TrackDataForSending(std::string_view part, std::string_view category, const std::string& key,
                                    std::string_view text);
    void OnMoneysChanged(int amount, MoneyType type, ChangeType change, const std::string&);
    void TrackGainedGems();
    static void CreatePersistantDataTimestamp();
    void LoadCachedSaveChanges();
    void SaveCachedSaveChanges();

    UploadQueue _queue;
    bool _trackSavesRunned = false;
    bool _isRecordOutdated = false; ///< the queue has changed since it was last put into the save
};
