/*
 * Looks for a usable spot in the physics step and manages the beginning and end of its use. While
 * the action system holds a claimed object, the step only watches for movement; once the claim is
 * gone, it frees the player and searches again. `_inAction` records that the tags and the movement
 * lock are set, so that they are lifted once.
 */
#include "player/interaction/Player_SmartObject_Interact.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/movement/MovementEngine.hpp"
#include "player/tools/PriorityTools.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "spots/CharacterSmartActionSystem.hpp"
#include "spots/SmartActionObject.hpp"

DESCRIBE(Player_SmartObject_Interact)
{
    FIELDS(_findRadius, _findTagGO, _layermask, _availableTags, _smartActionSystem);
    OPERATIONS(SetMovementState);
}

void Player_SmartObject_Interact::OnWake()
{
    _engine = IDiNode::Of(Owner()).Get<MovementEngine>();
    _attributes = Owner().GetComponentInParent<GameplayAttributes>();
    _priorityTools = DiNodeExternal::Get<PriorityTools>();
}

void Player_SmartObject_Interact::OnPhysicsStep()
{
    if (_smartActionSystem->ClaimedObject()) {
        // This only interrupts. Tags and movement are released by a later step that finds no
        // claim.
        if (CharacterIsMoving()) _smartActionSystem->InteruptCurrentAction();
        return;
    }
    // Still set without a claim: the use has ended, by itself or by interruption.
    if (_inAction) SetInAction(false);
    TryUseSpot();
}

void Player_SmartObject_Interact::TryUseSpot()
{
    SmartActionObject* const spot = _smartActionSystem->FindSmartActionObject(
        _findRadius, _findTagGO, _layermask, _availableTags.empty() ? nullptr : &_availableTags, true);
    // One exemption covers both tests: a spot that allows interaction during movement is also used
    // while `CharacterInAction` is set.
    if (!spot || (CharacterInActionOrMoving() && !spot->CanBeInteractedInActorMovement())) return;
    // The player has precedence over somebody who is still on his way there.
    if (!spot->IsRunning()) spot->UnclaimObject(spot->Actor().Get());
    // Claim, start and completion are tested in this order. `IsComplete` is read after the start,
    // so a spot that is already complete by then does not lock the player.
    if (_smartActionSystem->ClaimSmartObject(*spot) && _smartActionSystem->StartAction(*spot) && !spot->IsComplete())
        SetInAction(true);
}

void Player_SmartObject_Interact::SetInAction(bool isInAction)
{
    _inAction = isInAction;
    if (isInAction) {
        _priorityTools->OnAddActionTag();
        _attributes->AddTag(GameplayTag::CharacterInAction);
    } else {
        _priorityTools->OnRemoveActionTag();
        _attributes->RemoveTag(GameplayTag::CharacterInAction);
    }
    SetMovementState(!isInAction);
}

void Player_SmartObject_Interact::SetMovementState(bool canMove)
{
    if (!canMove) _engine->Stop();
    _engine->SetEnabled(canMove);
}

bool Player_SmartObject_Interact::CharacterIsMoving() const
{
    // Keys move the joystick without a touch.
    return UserInput::TouchRunning() || UserInput::TouchBegan() || User::GetInput().JoystickDirection() != Vector2{};
}

bool Player_SmartObject_Interact::CharacterInActionOrMoving() const
{
    return CharacterIsMoving() || _attributes->HasTag(GameplayTag::CharacterInAction);
}
