#pragma once
#include "config/localization/LocalizationString.hpp"
#include "ui/UIElement.hpp"

class KVN_Storage;
class Text;

/// The choice between the game on this device and the one in the cloud. Only an answer closes it.
class UICloudSavePopup final : public UIElement {
public:
    DESCRIBED(UICloudSavePopup);
    void Show(KVN_Storage& storage);
    void Show() override;

    void OnChooseLocal();
    /// The restore begins when the window is gone.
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

/// Asks once more before the cloud's copy is deleted. Its template says where its buttons lead.
class UILocalSaveAgreePanel final : public UIElement {
public:
    DESCRIBED(UILocalSaveAgreePanel);
};
