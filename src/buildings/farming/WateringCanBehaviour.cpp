/*
 * Puts the can's tag into the player's priority tools or takes it out, and switches the watering
 * animation in `Activate` and `Deactivate`. `OnWake` has to find both partners first.
 */
#include "buildings/farming/WateringCanBehaviour.hpp"
#include "engine/animation/Animator.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/tools/PriorityTools.hpp"

DESCRIBE(WateringCanBehaviour) { FIELDS(_equipmentItem); }

void WateringCanBehaviour::OnWake()
{
    const IDiNode& node = IDiNode::Of(Owner());
    _priorityTools = node.GetExternal<PriorityTools>();
    _animator = node.Get<Animator>();
}

void WateringCanBehaviour::SetEnable(bool enable)
{
    if (enable)
        _priorityTools->Add(Tag());
    else
        _priorityTools->Remove(Tag());
}

void WateringCanBehaviour::Activate()
{
    _animator->CrossFade("watering tree", 0);
    // Stays set until `Deactivate` clears it, so the flag outlasts the start of the animation.
    _animator->SetBool("watering", true);
}

void WateringCanBehaviour::Deactivate() { _animator->SetBool("watering", false); }

Ref<EquipmentItem> WateringCanBehaviour::GetEquipmentItem() const { return _equipmentItem; }
