/*
 * Puts a prop on the villager and takes it off again; without a prop, or without Equipment when
 * taking off, nothing happens.
 */
#include "villagers/tasks/needs/ConsumeTask.hpp"
#include "engine/animation/Animator.hpp"
#include "resources/stock/ResourcesCargo.hpp"

DESCRIBE(ConsumeTask) { FIELDS(Animator, Equipment, Cargo); }

void ConsumeTask::TakeProp(EquipmentItem* prop)
{
    if (prop) _props.Wear(*Equipment, {prop});
}

void ConsumeTask::PutPropAway()
{
    if (Equipment) _props.TakeOff(*Equipment);
}
