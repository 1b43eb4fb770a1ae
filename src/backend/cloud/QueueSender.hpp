#pragma once
#include "backend/cloud/SendDataLogs.hpp"
#include "engine/object/Routine.hpp"
#include "engine/time/Cancellation.hpp"
#include "sdk/backend/BackendRecords.hpp"

class CloudCopy;
class KVN_Storage;
class SaveTracker;

/// Empties the queue into the server's copy, in batches with pauses. It sends only while the cloud save is ready, and
/// nothing into the copy of another game.
class QueueSender final : public Object {
public:
    QueueSender(const KVN_Storage& storage, SaveTracker& tracker, CloudCopy& copy);
    std::string DebugName() const override { return "QueueSender"; }

    /// Begins with the regular passes.
    void RunSendSavesLoop();
    /// Begins with them, too, but makes a first pass in a few seconds.
    Routine SendAfterStartUp();
    /// Makes one pass through the whole queue.
    Routine StartSendingToServer();
    struct SendFilter {
        std::string category;          ///< the full name of a collection
        std::vector<std::string> keys; ///< as they travel
    };
    /// Sends what the filters name; without any, the first `most` that may be sent. False when there was nothing to
    /// send, or nothing may be sent.
    RoutineOf<bool> SendPartialBatch(std::vector<SendFilter> filters, int most);
    bool IsWriting() const { return _isWriting; }

    bool CanSend() const;
    /// Calls off a write that is under way.
    void Stop();
    void Resume();

    const SendDataLogs& Logs() const { return _logs; }

private:
    Routine SendSavesLoop();
    Routine SendPass();
    void TrackWriteStorageEvent(const std::vector<StorageObject>& batch);

    const Ref<const KVN_Storage> _storage;
    const Ref<SaveTracker> _tracker;
    const Ref<CloudCopy> _copy;

    bool _sendSavesRunned = false, _sendingInProcess = false, _isStopped = false;
    bool _isWriting = false; ///< one batch at a time, so that an older value never overtakes a newer one
    Cancellation _sendingBatchCancelSource;
    SendDataLogs _logs;
};
