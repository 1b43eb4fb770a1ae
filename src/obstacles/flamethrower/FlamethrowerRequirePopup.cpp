#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "obstacles/flamethrower/FlamethrowerController.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/PopupsController.hpp"

/// Tells the player why he can't burn the vines that have come into the trigger on this object.
class FlamethrowerRequirePopup final : public Component, public ITriggerListener {
public:
    DESCRIBED(FlamethrowerRequirePopup);

protected:
    void OnTriggerEnter(Collider& other) override
    {
        const auto* const group = other.GetComponent<VineGroup>();
        if (!group || group->IsClear()) return;
        if (group->LockInteractable())
            ShowPopup(group->LockInteractableMessage(), group->LockInteractableMessageLocalization());
        else if (_flamethrowerController->GetLevelFlamethrower() < group->Level())
            ShowPopup("lvl " + std::to_string(group->Level()), "lvl");
    }

private:
    void ShowPopup(const std::string& message, const std::string& localizationKey) const
    {
        constexpr float scale = 0.01f;
        constexpr int fontSize = 32;
        auto* const popups = UIManager::GetModule<PopupsController>();
        if (!popups) return;
        popups->RunPopup<TextIconPopup>("Require Level Popup 2", _time, {scale, scale})
            .SetPositionData(PopupSpace::WorldSpace, GetPopupPosition())
            .SetText(LocalizationConfig::GetLocalizationFromKey(localizationKey, message), fontSize)
            .SetSprite(_sprite.Get())
            .SetText2(LocalizationConfig::GetLocalizationFromKey("mine_notification_flamethrower", "FLAMETHROWER"),
                      fontSize);
    }

    Vector3 GetPopupPosition() const { return Owner().GetPosition() + Vector3::up * _offsetY; }

    float _offsetY = 2; ///< metres
    float _time = 1;    ///< seconds
    Ref<Sprite> _sprite;
    Ref<FlamethrowerController> _flamethrowerController;
};
DESCRIBE(FlamethrowerRequirePopup) { FIELDS(_offsetY, _time, _sprite, _flamethrowerController); }
