/*
 * Checks a vine group once, as it enters the trigger, and shows at most one reason for refusal.
 * The lock is looked at first, then the group's level against that of the flamethrower. The chosen
 * text and its localization key go to ShowPopup, which puts the message above this object and
 * plays a sound. Groups that can be burnt pass without a message.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "obstacles/flamethrower/FlamethrowerController.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "sounds/AudioHandler.hpp"
#include "ui/popups/LockMessage.hpp"

/// Tells the player why he can't burn the vines that have come into the trigger on this object.
class FlamethrowerRequirePopup final : public Component, public ITriggerListener {
public:
    DESCRIBED(FlamethrowerRequirePopup);

protected:
    void OnTriggerEnter(Collider& other) override
    {
        const auto* const group = other.GetComponent<VineGroup>();
        // Colliders without a vine group, and groups already cleared, need no explanation.
        if (!group || group->IsClear()) return;
        // A locked group reports only its lock, even if its level is too high as well. Equal
        // levels are enough: a flamethrower of level 2 is refused by a group of level 3 with "lvl
        // 3", but not by one of level 2.
        if (group->LockInteractable())
            ShowPopup(group->LockInteractableMessage(), group->LockInteractableMessageLocalization());
        else if (_flamethrowerController->GetLevelFlamethrower() < group->Level())
            ShowPopup("lvl " + std::to_string(group->Level()), "lvl");
    }

private:
    void ShowPopup(const std::string& message, const std::string& localizationKey)
    {
        _message.Show({LocalizationConfig::GetLocalizationFromKey(localizationKey, message),
                       LocalizationConfig::GetLocalizationFromKey("mine_notification_flamethrower", "FLAMETHROWER"),
                       _sprite},
                      Owner().GetPosition() + Vector3::up * _offsetY, _time);
        AudioHandler::PlayClip("refusal");
    }

    float _offsetY = 2; ///< metres
    float _time = 1;    ///< seconds
    Ref<Sprite> _sprite;
    Ref<FlamethrowerController> _flamethrowerController;
    LockMessage _message;
};
DESCRIBE(FlamethrowerRequirePopup) { FIELDS(_offsetY, _time, _sprite, _flamethrowerController); }
