/*
 * Wears and takes off the listed items through one `Props`, which serves both calls.
 */
#include "spare/player/character/EquipAnimationEvents.hpp"

DESCRIBE(EquipAnimationEvents)
{
    FIELDS(_equipment, _equips);
    OPERATIONS(SetEquipment, Equip);
}

void EquipAnimationEvents::SetEquipment(SceneObject* character)
{
    _equipment = character ? character->GetComponentInChildren<CharacterEquipment>() : nullptr;
}

void EquipAnimationEvents::Equip(int state)
{
    // Every number but 0 puts the things on. A character has to be set before either call.
    if (state != 0) return _props.Wear(*_equipment, _equips);
    for (const Ref<EquipmentItem>& item : _equips) _equipment->RemoveEquipment(*item); // also what others put on
    _props.TakeOff(*_equipment);
}
