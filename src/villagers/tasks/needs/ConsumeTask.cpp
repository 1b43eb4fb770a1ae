#include "villagers/tasks/needs/ConsumeTask.hpp"
#include "engine/animation/Animator.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "resources/stock/ResourcesCargo.hpp"

DESCRIBE(ConsumeTask) { FIELDS(Animator, Equipment, Cargo); }

void ConsumeTask::TakeProp(EquipmentItem* prop)
{
    _prop = prop;
    if (prop) Equipment->WearEquipment(*prop, 0);
}

void ConsumeTask::PutPropAway()
{
    if (const auto prop = std::exchange(_prop, nullptr)) Equipment->RemoveEquipment(*prop);
}
