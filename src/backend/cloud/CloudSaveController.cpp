/*
 * Connects the game with the cloud storage: it decides how cloud saving starts, and passes events
 * on in both directions. `OnWake` waits for the client, then `InitController` subscribes and
 * requests a start, which is requested again after each sign-in or change of user. A start ends
 * either in the popup, where the player chooses, or directly in `StartCloudSaves` of the storage.
 * Later, changed gems and loaded presets cause uploads, while data from the server makes audio,
 * purchases and user data refresh.
 */
#include "backend/cloud/CloudSaveController.hpp"
#include "backend/account/KVN_Client.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "backend/cloud/UICloudSavePopup.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/Live.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"
#include "shop/store/IAPHandler.hpp"
#include "sounds/AudioHandler.hpp"
#include "ui/presets/UISavePresetSlot.hpp"

DESCRIBE(CloudSaveController) { FIELDS(_popup); }

void CloudSaveController::OnWake()
{
    auto* const client = DiNodeExternal::TryGet<KVN_Client>();
    // A second controller, or one without a client, stops here and subscribes to nothing.
    if (Live<CloudSaveController>() || !client) return;
    Live<CloudSaveController>() = this;
    Scenes::Keep(Owner());
    _storage = DiNodeExternal::Get<KVN_Storage>();
    // The client may have finished before this object woke, in which case waiting for its event
    // could be in vain.
    if (client->ClientInitComplete())
        InitController();
    else
        client->OnClientInitComplete.Add(this, &CloudSaveController::InitController);
}

void CloudSaveController::InitController()
{
    // Leaves before the subscriptions, so with "enable_cloud_save" at 0 neither gems nor presets
    // cause an upload from here.
    if (_storage->IsInited() || MoravixSdk::Get().GetConfigInt("enable_cloud_save", 1) == 0) return;
    Log::Info("Init cloud controller");
    UserData::OnMoneysChangedStatic.Add(this, &CloudSaveController::OnMoneysChanged);
    UISavePresetSlot::OnSavePresetLoaded.Add(this, &CloudSaveController::OnSavePresetLoaded);
    _storage->OnSyncPersistantData.Add(this, &CloudSaveController::OnSyncPersistantData);
    _storage->OnSyncStorageData.Add(this, &CloudSaveController::OnSyncStorageData);

    _auth = DiNodeExternal::Get<IGameServiceAuth>();
    _auth->OnAuthCompleted().Add(this, &CloudSaveController::RequestStart);
    DiNodeExternal::Get<KVN_Client>()->OnUserChanged.Add(this, [this] {
        // The popup shows the copy of the earlier user, but would decide about that of the new one.
        _popup->InstantHide();
        RequestStart();
    });
    // Sign-in may already be over, so the first start doesn't wait for its event. If it is still
    // running, `StartCloudSaves` waits for it.
    RequestStart();
}

// ---- The start

/// Replaces a request that has not yet got its answer, as that may be about another user.
void CloudSaveController::RequestStart()
{
    StopRoutine(_starting);
    _starting = StartRoutine(StartCloudSaves());
}

Routine CloudSaveController::StartCloudSaves()
{
    while (_auth->IsAuthRunning() || _storage->IsStarting()) co_await NextFrame{};
    const bool mustChoose = co_await _storage->IsCloudSaveHasFutherProgress();
    using enum KVN_Storage::StartCloudSaveType;
    // The player is asked only when the storage says so. Otherwise a copy of another playthrough
    // gives way to the local save, and a copy of this one starts normally.
    if (mustChoose)
        ForceShowPopup();
    else
        _storage->StartCloudSaves(_storage->IsCopyOfAnotherGame() ? UseLocal : Init);
}

void CloudSaveController::ForceShowPopup()
{
    _storage->PauseGameLoading();
    _popup->Show(*_storage);
}

void CloudSaveController::ForceShowPopupStatic()
{
    // Without a live controller there is no popup to show, and the call just logs an error.
    if (const auto controller = Live<CloudSaveController>()) return controller->ForceShowPopup();
    Log::Error("cloud save controller не найден, возможно нужно запустить игру с прелоуда");
}

// ---- From the game

void CloudSaveController::OnMoneysChanged(int, MoneyType type, ChangeType, const std::string&)
{
    // Other currencies don't force an upload. Each change of gems starts a routine of its own.
    if (type == MoneyType::HardCurrency) StartRoutine(SendGems());
}

Routine CloudSaveController::SendGems()
{
    co_await RealSeconds{0.1f}; // so that what the gems have bought goes up together with the purse
    Log::Info("(CLOUD SAVES) gems changed, force sync data with server");
    _storage->ForceSendSaveBatch();
}

void CloudSaveController::OnSavePresetLoaded() { StartRoutine(UploadPreset()); }

Routine CloudSaveController::UploadPreset()
{
    constexpr int lastQuestWithoutCloud = 59;
    // The entries of a preset are not queued, so all go up as soon as cloud saving is on.
    KVN_Storage::RequestForceTrack();
    // Empty filters are what `CloudCopy::RemoveCloudData` takes for the whole copy, apart from
    // purchases.
    const std::vector<std::string> any;
    // Awaited, so that the old objects are gone before those of the preset go up.
    co_await _storage->RemoveCloudData(any, any);
    // Level 59 leaves cloud saving as it is; 60 is the first to switch it on.
    if (KVN_Storage::LocalProgress().GlobalLevelID > lastQuestWithoutCloud && !KVN_Storage::IsEnabled()) {
        Log::Info("Force enable and track on load save preset");
        _storage->EnableCloudSaves();
    }
    // Asked again, as the block above may just have changed the answer.
    if (!KVN_Storage::IsEnabled()) co_return;
    // Has to precede the send, which would otherwise go out without the preset's entries.
    _storage->ForceTrackEntireSave();
    _storage->ForceSendSaveBatch();
}

// ---- From the server

void CloudSaveController::OnSyncStorageData()
{
    AudioHandler::GetInstance().LoadAudioSettings();
    IAPHandler::ForceSyncState();
}

void CloudSaveController::OnSyncPersistantData()
{
    // The user data is read again first, so that what follows works with the new values.
    User::GetData().LoadData();
    UserData::OnMoneysShown(MoneyType::HardCurrency, 0);
    IAPHandler::ForceSyncState();
}
