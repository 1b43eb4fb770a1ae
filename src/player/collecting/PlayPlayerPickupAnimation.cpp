/*
 * Runs the pickup gesture as a coroutine between `TakeControl` and `Reset`. The first holds the
 * input and adds the action tags, the second undoes both, and `_isRunning` pairs them. In between,
 * the held tool is put away, the animator plays the gesture, and a tool is worn again. `Init` has
 * to come before `Play`, as it fetches the player's services.
 */
#include "player/collecting/PlayPlayerPickupAnimation.hpp"
#include "engine/animation/Animator.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/objects/AnimatorExtensions.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/PlayerAnimationEvents.hpp"
#include "player/tools/PriorityTools.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"

DESCRIBE(PlayPlayerPickupAnimation) { FIELDS(_playType, _animKey, _triggerName); }

static constexpr GameplayTag pickupAnimationTags[] = {
    GameplayTag::CharacterInAction, GameplayTag::DiggingSand_LockDigging, GameplayTag::Character_PickUpAction};

void PlayPlayerPickupAnimation::Init(const IDiNode& node)
{
    _animator = node.Get<Animator>();
    _equipment = node.Get<CharacterEquipment>();
    _inventory = node.Get<CharacterInventory>();
    _attributes = node.Get<GameplayAttributes>();
    _priorityTools = node.GetExternal<PriorityTools>();
    node.Get<PlayerAnimationEvents>()->onAnimEnd.Add(this, &PlayPlayerPickupAnimation::OnAnimEnd);
}

Routine PlayPlayerPickupAnimation::Play(Ref<EquipmentItem> item)
{
    constexpr float putAwayTime = 0.25f; // seconds
    // First, as this puts away the tool that is out: he goes on without that.
    TakeControl();
    if (const auto held = _equipment->GetSlot(EquipmentItemType::Tool)) {
        // Remembered before the slot is emptied, or there would be nothing to give back. An item
        // passed by the caller wins over the held one.
        if (!item) item = held->Data();
        _equipment->RemoveEquipment(held);
        co_await Seconds{putAwayTime};
    }

    co_await Animate();

    // If the inventory gives no slot for the item, nothing is worn and the gesture still ends
    // normally.
    if (const auto slot = _inventory->Collection().GetSlot<EquipmentItemSlot>(item)) _equipment->WearEquipment(slot);
    Reset();
}

Routine PlayPlayerPickupAnimation::Animate()
{
    constexpr float fadeShare = 0.15f, fadeTime = 0.15f;
    if (_playType == PlayType::Trigger) {
        _animator->SetTrigger(_triggerName);
        // An end event left over from an earlier clip would otherwise end the wait at once.
        _isAnimationEnd = false;
        while (!_isAnimationEnd) co_await NextFrame{};
    } else {
        _animator->CrossFadeByShare(_animKey, fadeShare);
        // Lets the fade get under way; without this wait, the first poll could find the state not
        // yet playing and end the gesture early.
        co_await Seconds{fadeTime};
        while (AnimatorExtensions::IsAnimationPlaying(_animator.Get(), _animKey)) co_await NextFrame{};
    }
}

void PlayPlayerPickupAnimation::OnAnimEnd(const std::string& name)
{
    if (name == _triggerName) _isAnimationEnd = true;
}

// ---- Control

void PlayPlayerPickupAnimation::TakeControl()
{
    _isRunning = true;
    User::GetInput().Hold(*this);
    _priorityTools->OnAddActionTag();
    for (const GameplayTag tag : pickupAnimationTags) _attributes->AddTag(tag);
}

void PlayPlayerPickupAnimation::Reset()
{
    // Runs at the normal end and also from outside at any moment. The flag turns a second call
    // into nothing, so the tags and the input hold are released once.
    if (!std::exchange(_isRunning, false)) return;
    // Before the tags are removed, or his default tool would replace what he was given.
    _priorityTools->OnRemoveActionTag();
    for (const GameplayTag tag : pickupAnimationTags) _attributes->RemoveTag(tag);
    User::GetInput().LetGo(*this);
}
