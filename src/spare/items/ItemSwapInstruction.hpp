#pragma once
#include "items/equipment/CharacterEquipment.hpp"

class IInventory;

/// Makes a character wear an item for a while. Afterwards he wears again what he had before.
class ItemSwapInstruction {
public:
    Ref<CharacterEquipment> characterEquipment;
    float executeDelay = 0; ///< seconds from `Deactivate` until he changes back

    bool isActive() const { return _isActive; }
    void Activate(const CharacterEquipment::Slot& slot, bool force = false);
    void Deactivate();
    /// Like `Deactivate()`, but he only puts on again what is still in the inventory.
    void Deactivate(const IInventory& inventory);

private:
    bool _isActive = false;
    CharacterEquipment::Slot _equipmentItemSlot;
    RoutineId _pop = 0;
};
