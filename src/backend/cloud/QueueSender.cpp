#include "backend/cloud/QueueSender.hpp"
#include "backend/account/BackendEvents.hpp"
#include "backend/cloud/CloudNotes.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "engine/object/RaisedFlag.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/SaveStore.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"

QueueSender::QueueSender(const KVN_Storage& storage, SaveTracker& tracker, CloudCopy& copy)
    : _storage(&storage), _tracker(&tracker), _copy(&copy)
{
    SaveStore::Get().onReplaced.Add(this, [this] { _logs.Load(); });
}

bool QueueSender::CanSend() const { return _storage->IsInitCompleted() && !_isStopped; }

void QueueSender::Stop()
{
    _isStopped = true;
    _sendingBatchCancelSource.Cancel();
}

void QueueSender::Resume()
{
    if (std::exchange(_isStopped, false)) _sendingBatchCancelSource = {};
}

void QueueSender::RunSendSavesLoop()
{
    if (!KVN_Storage::IsEnabled() || std::exchange(_sendSavesRunned, true)) return;
    UserData::onApplicationQuitBeforeSaveStatic.Add(this, [this] { _logs.Save(); });
    StartRoutine(*this, SendSavesLoop());
}

Routine QueueSender::SendSavesLoop()
{
    for (;;) {
        const int delay = MoravixSdk::Get().GetConfigInt("kvn_storage_send_delay", 300);
        co_await Seconds{float(delay)};
        if (KVN_Storage::IsEnabled()) co_await StartSendingToServer();
    }
}

Routine QueueSender::SendAfterStartUp()
{
    RunSendSavesLoop();
    co_await Seconds{10};
    co_await StartSendingToServer();
}

// ---- A pass

/// A failure stands in the log; what has not been confirmed stays queued.
Routine QueueSender::StartSendingToServer()
{
    if (_tracker->Queue().IsEmpty() || _sendingInProcess || !CanSend()) co_return;
    const RaisedFlag passing(_sendingInProcess);
    bool isComplete = false;
    try {
        co_await SendPass();
        isComplete = CanSend();
    } catch (const Cancelled&) {
    } catch (const std::exception& error) {
        co_return Log::Error(error.what(), this);
    }
    Log::Info(isComplete ? "(CLOUD SAVES) <color=green>Sending process is complete</color>"
                         : "(CLOUD SAVES) <color=red>Sending process is canceled</color>");
}

static bool ContainsNaN(const StorageObject& object) { return object.value.find("NaN") != object.value.npos; }

Routine QueueSender::SendPass()
{
    const int cooldown = MoravixSdk::Get().GetConfigInt("kvn_storage_send_cooldown_sec", 15);
    for (const StorageObject& object : _tracker->Queue().Objects())
        if (ContainsNaN(object)) Log::Error("Найдено NaN значение. Key:" + object.key + ", Value:" + object.value);

    for (;;) {
        const bool hasSent = co_await SendBatch();
        if (!hasSent) co_return;
        co_await Seconds{float(cooldown)};
    }
}

// ---- One batch

RoutineOf<bool> QueueSender::SendBatch(std::vector<SendFilter> first)
{
    const int most = MoravixSdk::Get().GetConfigInt("kvn_storage_max_send_count", 100);
    return SendPartialBatch(std::move(first), std::max(1, most - 1)); // the mark is one of them
}

/// Returns all that the filters name, and then what else may be sent, up to `most`.
static std::vector<StorageObject> SelectBatch(const UploadQueue& queue,
                                              const std::vector<QueueSender::SendFilter>& filters, std::size_t most)
{
    std::vector<StorageObject> queued = queue.Objects();
    const auto isNamed = [&](const StorageObject& object) {
        return std::ranges::any_of(filters, [&](const QueueSender::SendFilter& filter) {
            return object.collection == filter.category && std::ranges::count(filter.keys, object.key) > 0;
        });
    };
    const auto others = std::ranges::stable_partition(queued, isNamed);
    const std::size_t named = queued.size() - others.size();
    queued.erase(std::remove_if(others.begin(), others.end(), ContainsNaN), queued.end());
    queued.resize(std::min(queued.size(), std::max(named, most)));
    return queued;
}

/// Saves in the background, and chooses the batch in the same moment: some changes are queued at once, others only by a
/// save, so the server would get parts of two moments. Returns it once the disk has written, or after a kill the server
/// would be ahead of the disk.
RoutineOf<CloudCopy::Objects> QueueSender::SaveAndSelect(std::vector<SendFilter> filters, int most)
{
    const std::string marks = SaveServicePrefs::GetString(CloudNotes::Mark);
    CloudNotes::AddMark();
    for (;;) {
        do co_await NextFrame{}; // whoever asks for a batch may be amid a hand-over
        while (CanSend() && (!SaveService::IsSceneRead() || SaveStore::Get().IsWriting()));
        if (!CanSend()) co_return CloudCopy::Objects();
        SaveService::GetInstance()->SaveInBackground();
        const CloudCopy::Objects batch = SelectBatch(_tracker->Queue(), filters, most);
        const Cancellation writing = SaveStore::Get().UntilCalledOff();
        while (SaveStore::Get().IsWriting()) co_await NextFrame{};
        if (writing.IsCancelled()) continue;
        if (SaveStore::Get().HasFailed()) CloudNotes::Set(CloudNotes::Mark, marks); // the copy's must be on the disk
        co_return batch;
    }
}

RoutineOf<bool> QueueSender::SendPartialBatch(std::vector<SendFilter> filters, int most)
{
    constexpr double answerHolds = 90; // seconds; all tries of a call fit in, but hardly any play on another device
    while (_isWriting) co_await NextFrame{};
    const RaisedFlag writing(_isWriting);
    while (CanSend() && !SelectBatch(_tracker->Queue(), filters, most).empty()) {
        const CloudCopy::Objects batch = co_await SaveAndSelect(filters, most);
        if (!CanSend() || batch.empty()) continue; // he may have signed in as another user

        // Asked last: this device may fall asleep at any moment, and wake after he has gone on with another one.
        const double latestTry = Time::Utc() + answerHolds;
        const bool isForeign = co_await _copy->IsOfAnotherGame();
        if (isForeign) {
            Log::Info("(CLOUD SAVES) The server's copy is now another game: nothing is sent before the next start");
            co_return false;
        }
        if (!CanSend() || Time::Utc() > latestTry) continue;
        try {
            const std::vector<std::string> any, resetScenes = _tracker->Queue().ResetScenes();
            if (!resetScenes.empty()) { // after the batch, this would take the scenes' new objects along
                co_await _copy->RemoveCloudData(any, resetScenes, latestTry);
                _tracker->ChangeQueue().ForgetResetScenes(resetScenes);
                continue;
            }
            co_await Send(batch, latestTry);
            co_return true;
        } catch (const Cancelled&) {
            if (!CanSend()) throw;
        }
    }
    co_return false;
}

Routine QueueSender::Send(CloudCopy::Objects batch, double latestTry)
{
    Log::Info("(CLOUD SAVES) <color=green>Start sending save batch to server</color>");
    batch.push_back(CloudCopy::MakeMark(CloudNotes::NewestMark()));
    const Routine sending = _copy->Write(batch, _sendingBatchCancelSource, latestTry);
    co_await sending;
    TrackWriteStorageEvent(batch);
    _tracker->ChangeQueue().RemoveSent(batch);
    CloudNotes::ForgetOldMarks();
}

/// Counts as the publisher does: in units of 16 bits.
static int CountValueBytes(const std::vector<StorageObject>& batch)
{
    int units = 0;
    for (const StorageObject& object : batch)
        for (const unsigned char byte : object.value) units += (byte >> 6 != 0b10) + (byte >= 0xF0);
    return units * 2;
}

void QueueSender::TrackWriteStorageEvent(const std::vector<StorageObject>& batch)
{
    const int count = int(batch.size()), bytes = CountValueBytes(batch);
    const float kilobytes = float(bytes) / 1024;
    TrackBackendEvent(
        "kvn_write_storage", "KVN send write storage event: ",
        JsonObject({{"UserId", _copy->UserId()}, {"writeObjectsCount", count}, {"writeSizeKilobytes", kilobytes}}));
    _logs.sendCount.push_back(count);
    _logs.sendSizeBytes.push_back(bytes);
    Log::Info("(CLOUD SAVES) <color=green>Save batch with " + std::to_string(count) +
              " elements have sended to server! Total values size: " + InvariantNumber::Write(kilobytes) +
              " kilobyte </color>");
}
