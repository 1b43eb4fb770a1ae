#pragma once
#include "config/localization/LocalizationString.hpp"
#include "ui/UIElement.hpp"

class KVN_Storage;
class Text;

/// The window that asks the player whether to go on with the game on this device or with the one in the cloud. It
/// closes only when he has answered.
class UICloudSavePopup final : public UIElement {
public:
    DESCRIBED(UICloudSavePopup);
    void Show(KVN_Storage& storage);
    void Show() override;

    void OnChooseLocal();
    /// Restores the game from the cloud once the window has closed.
    void OnChooseCloud();

protected:
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Ref<Text> _localMissionID, _localSaveDate, _cloudMissionID, _cloudSaveDate;
    LocalizationString _unknownDate;

    Ref<KVN_Storage> _storage;
    bool _isCloudChosen = false;
};

/// Asks once more before the cloud's copy is deleted. The actions of its buttons are set in its template.
class UILocalSaveAgreePanel final : public UIElement {
public:
    DESCRIBED(UILocalSaveAgreePanel);
};
