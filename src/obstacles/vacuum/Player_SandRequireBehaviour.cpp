/*
 * Reacts when the trigger touches a sand collider, and finds the patch above that collider. A
 * locked patch is refused first; otherwise the tier of his own gun is compared with the one the
 * patch requires. A refusal shows a message above the player's gun and plays a sound. It only
 * informs him and doesn't itself stop the digging.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/ITriggerListener.hpp"
#include "obstacles/sand/SandPlaneCollider.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "sounds/AudioHandler.hpp"
#include "ui/popups/LockMessage.hpp"

/// Says why the sand that its trigger touches can't be dug: it is locked, or the gun is too weak.
class Player_SandRequireBehaviour final : public Component, public ITriggerListener {
public:
    DESCRIBED(Player_SandRequireBehaviour);

protected:
    // The message, the tier check and the icon all need this, so the object must stand at or below
    // the `Player_DiggingSand`.
    void OnWake() override { _diggingSand = Owner().GetComponentInParent<Player_DiggingSand>(); }

private:
    void OnTriggerEnter(Collider& other) override
    {
        constexpr Color red{1, 0, 0, 1};
        constexpr float redness = 0.5f;
        if (!other.GetComponent<SandPlaneCollider>()) return;
        auto* const patch = other.Owner().GetComponentInParent<SandPlaneGameplay>();
        if (!patch) return;

        if (patch->LockInteractable()) {
            Refuse(LocalizationConfig::GetLocalizationFromKey("sand_digging_lock", patch->LockInteractableMessage()),
                   0);
        } else if (const int tier = patch->ToolRequiredLevel;
                   patch->UseRequiredLevel && !_diggingSand->HasRequiredTool(tier)) {
            patch->PlayBlinkAnimation(red, redness);
            // The text is one above the tier: a required tier of 2 is written as "lvl 3", while
            // the icon is still asked for with 2.
            Refuse(LocalizationConfig::GetLocalizationFromKey("lvl", "lvl " + std::to_string(tier + 1)), tier);
        }
    }

    void Refuse(const std::string& why, int tier)
    {
        constexpr float duration = 1; // seconds
        _message.Show({why, LocalizationConfig::GetLocalizationFromKey("mine_notification_hoover", "VACUUM"),
                       _diggingSand->RequiredTool()->GetIcon(tier)},
                      _diggingSand->Owner().GetPosition() + Vector3::up * PopupOffsetY, duration,
                      &_diggingSand->Owner());
        AudioHandler::PlayClip("refusal");
    }

    float PopupOffsetY = 2; ///< metres above the gun
    Ref<Player_DiggingSand> _diggingSand;
    LockMessage _message;
};
DESCRIBE(Player_SandRequireBehaviour) { FIELDS(PopupOffsetY); }
