/*
 * Uploads the queued changes of the save in batches. The timer, the start-up or a forced call
 * begins a pass, which sends batch after batch with pauses until nothing more can be sent; a
 * filtered request sends one batch outside a pass. `_sendingInProcess` keeps passes from
 * overlapping, and `_isWriting` makes batches from both ways wait for one another. Objects leave
 * the queue after their write has returned without an exception, so a failed batch is still there
 * for the next pass.
 */
#include "backend/account/BackendEvents.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "engine/object/RaisedFlag.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"
#include "sdk/backend/BackendClient.hpp"

// ---- Who starts a pass

void KVN_Storage::RunSendSavesLoop()
{
    // While the storage is disabled, the flag is not touched, so a later call can still start the
    // loop.
    if (!IsEnabled() || std::exchange(_sendSavesRunned, true)) return;
    UserData::onApplicationQuitBeforeSaveStatic.Add(this, [this] { _sendLogs.Save(); });
    StartRoutine(*this, SendSavesLoop());
}

Routine KVN_Storage::SendSavesLoop()
{
    for (;;) {
        const int delay = MoravixSdk::Get().GetConfigInt("kvn_storage_send_delay", 300);
        co_await Seconds{float(delay)};
        if (IsEnabled()) co_await StartSendingToServer();
    }
}

Routine KVN_Storage::SendAfterStartUp()
{
    // The loop begins with its own wait, 300 seconds by default, so the early upload needs the
    // separate pass below.
    RunSendSavesLoop();
    co_await Seconds{10};
    co_await StartSendingToServer();
}

bool KVN_Storage::IsSendingAvailable() const
{
    if (!_isInitCompleted) Log::Info("(CLOUD SAVES) Trying to send save before init - abort");
    return CanSend();
}

void KVN_Storage::ForceSendSaveBatch()
{
    if (IsSendingAvailable()) StartRoutine(*this, StartSendingToServer());
}

void KVN_Storage::StopSendingToCloudStorage()
{
    _isSendingStopped = true;
    _sendingBatchCancelSource.Cancel();
}

void KVN_Storage::ResumeSendingToCloudStorage()
{
    // A cancelled source would stop later writes too, so they get a new one. Without a stop
    // before, the source is left alone, and a write under way can still be cancelled.
    if (std::exchange(_isSendingStopped, false)) _sendingBatchCancelSource = {};
}

// ---- A pass

/// A failure stands in the log; what has not been confirmed stays queued.
Routine KVN_Storage::StartSendingToServer()
{
    if (_queue.IsEmpty() || _sendingInProcess || !CanSend()) co_return;
    const RaisedFlag sending(_sendingInProcess);
    bool isComplete = false;
    try {
        co_await SendPass();
        // The pass also returns normally when sending was stopped during a pause.
        isComplete = CanSend();
    } catch (const Cancelled&) {
    } catch (const std::exception& error) {
        co_return Log::Error(error.what(), this);
    }
    Log::Info(isComplete ? "(CLOUD SAVES) <color=green>Sending process is complete</color>"
                         : "(CLOUD SAVES) <color=red>Sending process is canceled</color>");
}

static bool ContainsNaN(const StorageObject& object) { return object.value.find("NaN") != object.value.npos; }

Routine KVN_Storage::SendPass()
{
    // With 0, the batch would be empty and the pass would end at once; a negative number would
    // turn into a huge unsigned limit.
    const int batchSize = std::max(1, MoravixSdk::Get().GetConfigInt("kvn_storage_max_send_count", 100));
    const int cooldown = MoravixSdk::Get().GetConfigInt("kvn_storage_send_cooldown_sec", 15);
    for (const StorageObject& object : _queue.Objects())
        if (ContainsNaN(object)) Log::Error("Найдено NaN значение. Key:" + object.key + ", Value:" + object.value);

    const std::vector<SendFilter> any;
    for (;;) {
        // The pause follows the last batch too. With 250 sendable objects and a limit of 100,
        // batches of 100, 100 and 50 go out, and the fourth call ends the pass.
        const bool hasSent = co_await SendPartialBatch(any, batchSize);
        if (!hasSent) co_return;
        co_await Seconds{float(cooldown)};
    }
}

Routine KVN_Storage::StartSendingDataToServerAsync(std::vector<SendFilter> filters)
{
    if (IsSendingAvailable() && !filters.empty()) co_await SendPartialBatch(filters, 0);
}

// ---- One batch

/// What the filters name; without any, the first `most` that may be sent.
static std::vector<StorageObject> SelectBatch(std::vector<StorageObject> queued,
                                              const std::vector<KVN_Storage::SendFilter>& filters, std::size_t most)
{
    if (filters.empty()) {
        // Done before the cut, so that entries with NaN take no places in the batch. They stay
        // queued, and the next pass logs them again.
        std::erase_if(queued, ContainsNaN);
        queued.resize(std::min(queued.size(), most));
        return queued;
    }
    std::vector<StorageObject> batch;
    for (const KVN_Storage::SendFilter& filter : filters)
        for (const StorageObject& object : queued)
            if (object.collection == filter.category && std::ranges::count(filter.keys, object.key) > 0)
                batch.push_back(object);
    return batch;
}

/// False when there was nothing to send, or nothing may be sent.
RoutineOf<bool> KVN_Storage::SendPartialBatch(std::vector<SendFilter> filters, int most)
{
    while (_isWriting) co_await NextFrame{};
    const RaisedFlag writing(_isWriting);
    // Before each batch, or a later delete would take the scene's new objects along.
    while (CanSend() && !_queue.ResetScenes().empty()) {
        const std::vector<std::string> any, scenes = _queue.ResetScenes();
        co_await RemoveCloudData(any, scenes);
        // Takes the list from before the wait: another scene that is reset during the removal is
        // not in it and gets its own round.
        ChangeQueue().ForgetResetScenes(scenes);
    }
    const Objects batch = SelectBatch(_queue.Objects(), filters, most);
    if (!CanSend() || batch.empty()) co_return false;

    Log::Info("(CLOUD SAVES) <color=green>Start sending save batch to server</color>");
    const Routine sending =
        Client().WriteStorageObjectsAsync(_session, batch, {.cancellation = _sendingBatchCancelSource});
    co_await sending;
    TrackWriteStorageEvent(batch);
    ChangeQueue().RemoveSent(batch);
    co_return true;
}

/// As the publisher counts them: in units of 16 bits.
static int CountValueBytes(const std::vector<StorageObject>& batch)
{
    // A UTF-8 byte that is not of the form 10xxxxxx starts a character and gives one unit; from
    // 0xF0 on, it adds the second half of a surrogate pair. "aé" has 3 bytes but 2 units, so the
    // result is 4.
    int units = 0;
    for (const StorageObject& object : batch)
        for (const unsigned char byte : object.value) units += (byte >> 6 != 0b10) + (byte >= 0xF0);
    return units * 2;
}

void KVN_Storage::TrackWriteStorageEvent(const Objects& batch)
{
    const int count = int(batch.size()), bytes = CountValueBytes(batch);
    const float kilobytes = float(bytes) / 1024;
    TrackBackendEvent(
        "kvn_write_storage", "KVN send write storage event: ",
        JsonObject({{"UserId", UserId()}, {"writeObjectsCount", count}, {"writeSizeKilobytes", kilobytes}}));
    _sendLogs.sendCount.push_back(count);
    _sendLogs.sendSizeBytes.push_back(bytes);
    Log::Info("(CLOUD SAVES) <color=green>Save batch with " + std::to_string(count) +
              " elements have sended to server! Total values size: " + InvariantNumber::Write(kilobytes) +
              " kilobyte </color>");
}
