/*
 * Swaps a wearer's own equipment for temporary items and back, keeping both sets of slots in
 * between.
 */
#include "items/equipment/Props.hpp"

void Props::Wear(CharacterEquipment& equipment, const Items& items)
{
    // Restores first, or props from an earlier Wear would be stored as his own.
    TakeOff(equipment);
    for (const Ref<EquipmentItem>& item : items)
        if (const auto own = equipment.GetSlot(item->Type())) {
            // All own pieces come off before the first prop goes on, so no new prop can end up in
            // _own.
            equipment.RemoveEquipment(own);
            _own.push_back(own);
        }
    for (const Ref<EquipmentItem>& item : items)
        equipment.WearEquipment(_worn.emplace_back(MakeOwned<EquipmentItemSlot>(item)));
}

void Props::TakeOff(CharacterEquipment& equipment)
{
    for (const auto& prop : std::exchange(_worn, {})) equipment.RemoveEquipment(prop);
    for (const auto& own : std::exchange(_own, {})) equipment.WearEquipment(own, true);
}
