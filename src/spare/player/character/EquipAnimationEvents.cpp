#include "spare/player/character/EquipAnimationEvents.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"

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
    for (const Ref<EquipmentItem>& item : _equips)
        if (state != 0)
            _equipment->WearEquipment(*item, 0);
        else
            _equipment->RemoveEquipment(*item);
}
