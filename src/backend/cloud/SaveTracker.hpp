#pragma once
#include "backend/cloud/UploadQueue.hpp"
#include "save/SaveService.hpp"

class Json;

/// Queues what changes in the save, from the first run on, whether or not there is a backend. The save holds the queue,
/// too, so it lasts until it is sent.
class SaveTracker final : public Object {
public:
    SaveTracker();
    std::string DebugName() const override { return "SaveTracker"; }

    const UploadQueue& Queue() const { return _queue; }
    UploadQueue& ChangeQueue();
    void ForceClearCachedObjects() { ChangeQueue() = {}; }
    void TrackMigrationData(const Json& difference);

    /// To be called when gems or VIP have changed: from then on this purse is newer than the server's.
    void TrackPurse();

    /// Queues every entry of the save, in place of what is queued.
    void ForceTrackEntireSave();
    static void RequestForceTrack();
    static bool NeedToForceTrackSaves();

private:
    void RunTrackingProcess();
    void OnSaveEvent(const SaveService::SaveObjectArgs& args);
    void OnRemoveSceneEvent(std::string_view sceneKey);
    std::string TrackDataForSending(std::string_view part, std::string_view category, const std::string& key,
                                    std::string_view text);
    void TrackGainedGems();
    static void CreatePersistantDataTimestamp();
    void LoadCachedSaveChanges();
    void SaveCachedSaveChanges();

    UploadQueue _queue;
    bool _trackSavesRunned = false;
    bool _isRecordOutdated = false; ///< the document holds an older queue
};
