#pragma once
#include "engine/object/Component.hpp"

class GameplayAttributes;
class PlayerAnimationEvents;
class PlayerRoot;
class WeaponUseBehaviour;

/// Holds the weapon that a character uses.
class WeaponSlot final : public Component {
public:
    DESCRIBED(WeaponSlot);
    /// Set by the current weapon.
    struct Settings {
        bool lookAtTargetInMovement = false, lookAtTargetInIdle = false;
        bool attackInMotion = false;
        bool canUseForAttack = false;
        bool needCheckIsInFireZone = false;
    };
    Settings settings;
    std::string _animationAttackTrigger;

    // Used by weapons
    Ref<PlayerRoot> player;
    Ref<GameplayAttributes> _gameplayAttributes;
    Ref<PlayerAnimationEvents> _playerView;

    /// Replaces the current weapon; null only removes it.
    void SetWeapon(WeaponUseBehaviour* weapon);
    Ref<WeaponUseBehaviour> currentWeapon() const { return _currentWeapon; }
    bool HasCurrentWeapon() const { return bool(_currentWeapon); }
    bool HasAttackTool() const { return HasCurrentWeapon() && settings.canUseForAttack; }
    /// Called by an animation clip.
    void OnAnimAttack();

protected:
    void OnWake() override;

private:
    Ref<WeaponUseBehaviour> _currentWeapon;
};
