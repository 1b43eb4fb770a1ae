#pragma once
#include "engine/object/Asset.hpp"

class WeaponSlot;

/// Defines what a kind of weapon does when a character uses it.
class WeaponUseBehaviour : public Asset {
public:
    /// The weapon sets the slot's settings here.
    virtual void OnWeaponActivate(WeaponSlot&) {}
    virtual void OnWeaponDiactivate(WeaponSlot&) {}
    virtual void OnAnimAttack(WeaponSlot&) {}
};
