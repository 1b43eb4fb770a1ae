#pragma once
#include "backend/cloud/SendDataLogs.hpp"
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"
#include "sdk/backend/BackendRecords.hpp"

class CloudCopy;
class KVN_Storage;
class SaveTracker;

/// Uploads the queued changes to the server's copy, in batches with pauses. Each batch begins with a save. Sends only
/// while the cloud save is ready, and never to the copy of another playthrough.
class QueueSender final : public Object {
public:
    QueueSender(const KVN_Storage& storage, SaveTracker& tracker, CloudCopy& copy);
    std::string DebugName() const override { return "QueueSender"; }

    /// Starts to upload the queue at regular intervals.
    void RunSendSavesLoop();
    /// Like `RunSendSavesLoop`, but the first upload comes after a few seconds.
    Routine SendAfterStartUp();
    /// Uploads the whole queue once.
    Routine StartSendingToServer();
    struct SendFilter {
        std::string category;          ///< name of the server's collection, such as "{World_2}Dorm"
        std::vector<std::string> keys; ///< the keys of its objects on the server
    };
    /// Uploads the queued objects that match the filters, and with them as many others as a batch holds. False when
    /// there was nothing to upload, or uploading is not possible now.
    RoutineOf<bool> SendBatch(std::vector<SendFilter> first = {});
    /// The same, with others only until there are `most`.
    RoutineOf<bool> SendPartialBatch(std::vector<SendFilter> filters, int most);
    bool IsWriting() const { return _isWriting; }

    bool CanSend() const;
    /// Stops uploading until `Resume`, and cancels a write that is under way.
    void Stop();
    void Resume();

    const SendDataLogs& Logs() const { return _logs; }

private:
    Routine SendSavesLoop();
    Routine SendPass();
    RoutineOf<std::vector<StorageObject>> SaveAndSelect(std::vector<SendFilter> filters, int most);
    Routine Send(std::vector<StorageObject> batch, double latestTry);
    void TrackWriteStorageEvent(const std::vector<StorageObject>& batch);

    const Ref<const KVN_Storage> _storage;
    const Ref<SaveTracker> _tracker;
    const Ref<CloudCopy> _copy;

    bool _sendSavesRunned = false, _sendingInProcess = false, _isStopped = false;
    /// A batch is being uploaded; the next one waits, so that an older value never overwrites a newer one.
    bool _isWriting = false;
    Cancellation _sendingBatchCancelSource;
    SendDataLogs _logs;
};
