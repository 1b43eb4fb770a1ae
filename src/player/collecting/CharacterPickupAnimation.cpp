/*
 * Starts the stooping gesture and runs a callback when it is over. Requests come from the event
 * bus through `Play` or directly through `PlayAnimation`, and both end in the coroutine `Stoop`.
 */
#include "player/collecting/CharacterPickupAnimation.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/services/IDiNode.hpp"

DESCRIBE(CharacterPickupAnimation) { FIELDS(_playPlayerPickupAnimation); }

void CharacterPickupAnimation::OnWake()
{
    const IDiNode& node = IDiNode::Of(Owner());
    node.Get<EventBus>()->EventSubscribe<PickUpTarget::OnPickUpAction>(this, &CharacterPickupAnimation::Play);
    _playPlayerPickupAnimation.Init(node);
}

void CharacterPickupAnimation::Play(const PickUpTarget::OnPickUpAction& action)
{
    if (action.IsValid()) PlayAnimation();
}

void CharacterPickupAnimation::PlayAnimation(EquipmentItem* item, std::function<void()> onComplete)
{
    if (_playPlayerPickupAnimation.IsRunning()) return;
    // Stored after the check above, so a refused request does not replace the callback of the
    // running gesture.
    _onComplete = std::move(onComplete);
    StartRoutine(Stoop(item));
}

Routine CharacterPickupAnimation::Stoop(Ref<EquipmentItem> item)
{
    co_await _playPlayerPickupAnimation.Play(item);
    if (const auto onComplete = std::exchange(_onComplete, {})) onComplete();
}

void CharacterPickupAnimation::OnDisabled()
{
    // A stopped routine does not reach the `Reset` at its own end, so that is made up for below.
    StopAllRoutines();
    _playPlayerPickupAnimation.Reset();
}
