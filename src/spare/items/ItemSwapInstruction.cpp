/*
 * Pushes an item onto the character's equipment and pops it again some time after the end.
 * `_isActive` lets a second `Activate` or `Deactivate` in a row pass without effect. `_pop`
 * remembers the delayed change, so that the next activation can cancel it.
 */
#include "spare/items/ItemSwapInstruction.hpp"
#include "engine/platform/Log.hpp"
#include "items/inventory/IInventory.hpp"
#include "kernel/utilities/KeyText.hpp"

void ItemSwapInstruction::Activate(const CharacterEquipment::Slot& slot, bool force)
{
    if (_isActive || !slot || !characterEquipment) return;
    _isActive = true;
    // A change back may still be waiting from the last time. Left running, it would strike in the
    // middle of this activation.
    characterEquipment->StopRoutine(_pop);
    _equipmentItemSlot = slot;
    characterEquipment->PushEquipment(slot, force);
}

void ItemSwapInstruction::Deactivate()
{
    if (!_isActive || !characterEquipment) return;
    _isActive = false;
    // The call holds its own equipment and slot, so a later change of this instruction's members
    // does not alter what is popped.
    _pop = characterEquipment->DelayCall(executeDelay, [equipment = characterEquipment, slot = _equipmentItemSlot] {
        equipment->PopEquipment(*slot->Data());
    });
}

void ItemSwapInstruction::Deactivate(const IInventory& inventory)
{
    if (!_isActive || !characterEquipment) return;
    const EquipmentItemType type = _equipmentItemSlot->Data()->Type();
    const auto cached = characterEquipment->GetCachedSlot(type);
    // The cached item is the one he would put on again. If it has left the inventory meanwhile, it
    // must be out of the cache before the change back is planned.
    if (cached && !inventory.GetSlot<EquipmentItemSlot>(cached->element)) {
        Log::Info("Cache of type " + TextOfKey(type) + " removed");
        characterEquipment->RemoveFromCache(type);
    }
    Deactivate();
}
