/*
 * Shows the mission and date of the local and the cloud progress, and passes the player's choice
 * to the storage object. `Show(KVN_Storage&)` must come first, because the texts and both choices
 * use the storage it keeps. The local choice starts cloud saving at once, whereas the cloud choice
 * only sets a flag that the close handler acts on.
 */
#include "backend/cloud/UICloudSavePopup.hpp"
#include "backend/cloud/KVN_Storage.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Text.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

DESCRIBE(UICloudSavePopup)
{
    FIELDS(_localMissionID, _localSaveDate, _cloudMissionID, _cloudSaveDate, _unknownDate);
    OPERATIONS(OnChooseLocal, OnChooseCloud);
}
DESCRIBE(UILocalSaveAgreePanel) {}

void UICloudSavePopup::OnWake()
{
    onScreenClose.Add(this, [this] {
        // `std::exchange` clears the flag while reading it, so a later closing of the same window
        // does not start the restore again.
        if (std::exchange(_isCloudChosen, false)) _storage->StartCloudSaves(KVN_Storage::StartCloudSaveType::UseCloud);
    });
}

void UICloudSavePopup::Show(KVN_Storage& storage)
{
    _storage = &storage;
    Show();
}

void UICloudSavePopup::Show()
{
    const auto fill = [this](Text& mission, Text& date, const KVN_Storage::Progress& progress) {
        const std::string english = "MISSION " + std::to_string(progress.GlobalLevelID);
        mission.SetText(LocalizationConfig::GetLocalizationFromKey("cloud_mission", english));
        date.SetText(progress.LastDate.empty() ? _unknownDate.GetText() : progress.LastDate);
    };
    fill(*_localMissionID, *_localSaveDate, KVN_Storage::LocalProgress());
    fill(*_cloudMissionID, *_cloudSaveDate, _storage->CloudProgress());
    UIElement::Show();
}

void UICloudSavePopup::OnEnabled() { User::GetInput().Hold(*this); }
void UICloudSavePopup::OnDisabled() { User::GetInput().LetGo(*this); }

void UICloudSavePopup::OnChooseLocal()
{
    if (!IsShowed()) return;
    _storage->StartCloudSaves(KVN_Storage::StartCloudSaveType::UseLocal);
    Hide();
}

void UICloudSavePopup::OnChooseCloud()
{
    if (!IsShowed()) return;
    _isCloudChosen = true;
    Hide();
}
