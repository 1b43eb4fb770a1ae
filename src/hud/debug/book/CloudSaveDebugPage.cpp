/*
 * Shows the user id and the upload statistics, and offers test buttons that copy identifiers or
 * clear a save. Enabling the page fetches the shared `KVN_Storage` and fills both texts.
 * `ForceSave` and `ClearCloudSave` work on that storage, so they need the page to have been
 * enabled first. Both start a routine on the storage and not on the page.
 */
#include "backend/account/KVN_Client.hpp"
#include "backend/account/publisher/KorvaneServices.hpp"
#include "backend/cloud/CloudSaveController.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Clipboard.hpp"
#include "engine/platform/Device.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/InvariantNumber.hpp"

/// The page that tells who is signed in and how much has gone up, and wipes either copy of the save.
class CloudSaveDebugPage final : public Component {
public:
    DESCRIBED(CloudSaveDebugPage);

    void CopyUserName() { Clipboard::SetText(UserId()); }
    void CopyDeviceID() { Clipboard::SetText(Device::GetUniqueId()); }
    void CopyIDFA()
    {
        const std::string idfa = KorvaneServices::Instance().Idfa();
        // Without an IDFA the clipboard keeps what it held.
        if (idfa.empty()) return;
        Clipboard::SetText(idfa);
        Log::Info("IDFA copied: " + idfa);
    }

    void ForceShowPopup() { CloudSaveController::ForceShowPopupStatic(); }
    /// The whole save goes up into an emptied server, also when the page is closed meanwhile.
    void ForceSave() { ::StartRoutine(*_storage, UploadAnew(_storage)); }
    void ClearLocalSave() { SaveService::ClearAllSavesRuntime(); }
    /// Nothing is sent any more until `ForceSave`.
    void ClearCloudSave()
    {
        // Sending stops before the removal starts, so that new changes do not go up behind it.
        _storage->StopSendingToCloudStorage();
        _storage->ForceClearCachedObjects();
        ::StartRoutine(*_storage, _storage->RemoveAllCloudData());
    }

protected:
    void OnEnabled() override
    {
        _storage = DiNodeExternal::Get<KVN_Storage>();
        _userID->SetText("User ID: " + UserId());
        // The figures are read once for each enabling, so an open page does not follow later
        // uploads.
        const SendDataLogs& logs = _storage->SendDataToServerLogs();
        // A float divisor keeps the fraction: 1536 bytes become 1.5.
        constexpr float kilobyte = 1024;
        _sendAnalyticsData->SetText(
            "Size Count Stats \n" +
            WriteStats(logs.MaxSendedChangesCount(), logs.MinSendedChangesCount(), logs.AverageSendedObjectsCount()) +
            "\n Size kb Stats \n" +
            WriteStats(logs.MaxSendedSizeBytes() / kilobyte, logs.MinSendedSizeBytes() / kilobyte,
                       logs.AgerageSendedSizeBytes() / kilobyte));
    }

private:
    static std::string UserId() { return DiNodeExternal::Get<KVN_Client>()->UserId(); }

    static std::string WriteStats(double most, double least, double average)
    {
        const auto line = [](const std::string& name, double value) {
            return name + " <color=green>" + InvariantNumber::Write(float(value)) + "</color> \n";
        };
        return line("MAX", most) + line("MIN", least) + line("AVERAGE", average);
    }

    // A coroutine that is static and takes its `Ref` by value holds nothing of the page, so it can
    // go on after the caller has returned.
    static Routine UploadAnew(Ref<KVN_Storage> storage)
    {
        storage->StopSendingToCloudStorage();
        co_await storage->RemoveAllCloudData();
        // Resuming, tracking and sending wait for the removal to end. Started earlier, the fresh
        // upload could be wiped together with the old data.
        storage->ResumeSendingToCloudStorage();
        storage->ForceTrackEntireSave();
        storage->ForceSendSaveBatch();
    }

    Ref<Text> _userID, _sendAnalyticsData;

    Ref<KVN_Storage> _storage;
};

DESCRIBE(CloudSaveDebugPage)
{
    FIELDS(_userID, _sendAnalyticsData);
    OPERATIONS(CopyUserName, CopyDeviceID, CopyIDFA, ForceShowPopup, ForceSave, ClearLocalSave, ClearCloudSave);
}
