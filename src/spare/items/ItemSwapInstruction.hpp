#pragma once
#include "items/equipment/CharacterEquipment.hpp"

class IInventory;

/// Wears something for a while, and a moment later what was there before.
class ItemSwapInstruction {
public:
    Ref<CharacterEquipment> characterEquipment;
    float executeDelay = 0; ///< seconds until it is taken off

    bool isActive() const { return _isActive; }
    void Activate(const CharacterEquipment::Slot& slot, bool force = false);
    void Deactivate();
    /// Takes it off, too, but does not put on again what has left the inventory meanwhile.
    void Deactivate(const IInventory& inventory);

private:
    bool _isActive = false;
    CharacterEquipment::Slot _equipmentItemSlot;
    RoutineId _pop = 0;
};
