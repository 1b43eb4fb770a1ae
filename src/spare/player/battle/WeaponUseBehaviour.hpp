#pragma once
#include "engine/object/Asset.hpp"

class WeaponSlot;

/// What a kind of weapon does in the hands of whoever holds it.
class WeaponUseBehaviour : public Asset {
public:
    /// The weapon sets the slot's settings here.
    virtual void OnWeaponActivate(WeaponSlot&) {}
    virtual void OnWeaponDiactivate(WeaponSlot&) {}
    virtual void OnAnimAttack(WeaponSlot&) {}
};
