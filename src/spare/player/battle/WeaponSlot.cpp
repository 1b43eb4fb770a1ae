/*
 * Changes weapons in a fixed order: the old one is told, the settings are cleared, and the new one
 * fills them in. The attack moment of a clip goes on to the current weapon, if there is one.
 */
#include "spare/player/battle/WeaponSlot.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/PlayerAnimationEvents.hpp"
#include "player/PlayerRoot.hpp"
#include "spare/player/battle/WeaponUseBehaviour.hpp"

DESCRIBE(WeaponSlot)
{
    FIELDS(_currentWeapon, _animationAttackTrigger);
    OPERATIONS(SetWeapon, OnAnimAttack);
}

void WeaponSlot::OnWake()
{
    const IDiNode& node = IDiNode::Of(Owner());
    player = Owner().GetComponentInParent<PlayerRoot>();
    _gameplayAttributes = node.Get<GameplayAttributes>();
    _playerView = node.Get<PlayerAnimationEvents>();
}

void WeaponSlot::SetWeapon(WeaponUseBehaviour* weapon)
{
    if (_currentWeapon) _currentWeapon->OnWeaponDiactivate(*this);
    settings = {};
    // During this call `currentWeapon()` still returns the old weapon.
    if (weapon) weapon->OnWeaponActivate(*this);
    _currentWeapon = weapon;
}

void WeaponSlot::OnAnimAttack()
{
    if (_currentWeapon) _currentWeapon->OnAnimAttack(*this);
}
