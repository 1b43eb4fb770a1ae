/*
 * Takes the actor over from physics and navigation, runs the derived class's Update once per frame
 * and later restores what it changed. HoldActor records the former parent, the kinematic flag and
 * the agent it stopped, and has to run before the other helpers, which use the references it
 * fills. ReleaseActor and DetachActor undo separate parts of this, so a derived class calls both
 * when it leaves.
 */
#include "villagers/actions/WorkPlaceBehaviour.hpp"
#include "engine/Engine.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/physics/Body.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"
#include "spots/IActorWorkPlace.hpp"

DESCRIBE(WorkPlaceBehaviour)
{
    FIELDS(WorkPlace, _setActorChild, _actorParent, _equips, _exitWhenWorkComplete, _disableNavMeshAgent,
           _transitionTime, _useIdleAnimation, _animationIdleKey, _animationIdleEvents, _animationKey, _animationEvents,
           _enterEvent, _exitEvent, _onWorkEvent, _onNotWorkEvent);
}

// A completed place is refused only with `_exitWhenWorkComplete`. EndIfComplete asks the same
// question during the work, so one rule decides both entering and leaving.
bool WorkPlaceBehaviour::IsAvailable() const { return !_exitWhenWorkComplete || !WorkPlace->IsComplete(); }

void WorkPlaceBehaviour::HoldActor(SceneObject& actor, IDiNode& container)
{
    _actorGO = &actor;
    _formerParent = actor.GetParent();
    _animator = container.Get<Animator>();
    _equipment = container.Get<CharacterEquipment>();
    _inventory = container.Get<CharacterInventory>();
    _body = actor.GetComponent<Body>();
    if (_body) _wasKinematic = std::exchange(_body->isKinematic, true);
    // The agent is remembered only if it was enabled and is stopped here. One that was already off
    // is thus not switched on by ReleaseActor.
    if (auto* const agent = container.TryGet<NavigationAgent>(); _disableNavMeshAgent && agent && agent->IsEnabled()) {
        agent->SetEnabled(false);
        _stoppedAgent = agent;
    }
    WorkPlace->SetActive(&actor);
    _updates = StartRoutine(*this, UpdateEachFrame());
}

void WorkPlaceBehaviour::ReleaseActor()
{
    if (_body) _body->isKinematic = _wasKinematic;
    if (const auto agent = std::exchange(_stoppedAgent, nullptr)) agent->SetEnabled(true);
    WorkPlace->SetActive(nullptr);
    Engine::Get().routines.Stop(_updates);
    // Lets TakeFirstIdle answer true again after the next HoldActor.
    _isAnimated = false;
}

Routine WorkPlaceBehaviour::UpdateEachFrame()
{
    for (;;) {
        // Waiting comes first, so Update never runs inside HoldActor, while Enter is still setting
        // things up. The loop has no end of its own; ReleaseActor stops it.
        co_await NextFrame{};
        Update();
    }
}

void WorkPlaceBehaviour::AttachActor() const
{
    if (_setActorChild && _actorParent) _actorGO->SetParent(_actorParent.Get());
}

void WorkPlaceBehaviour::DetachActor() const
{
    // If he has been given another parent in the meantime, that one is kept.
    if (_actorParent && _actorGO->GetParent() == _actorParent.Get()) _actorGO->SetParent(_formerParent.Get());
}

bool WorkPlaceBehaviour::TakeFirstIdle()
{
    // The exchange stands last so that the single chance is spent only when all other conditions
    // hold. A place that is not built yet leaves it for a later frame.
    return _useIdleAnimation && !WorkPlace->InProgress() && WorkPlace->IsBuilded() && !std::exchange(_isAnimated, true);
}

void WorkPlaceBehaviour::EndIfComplete()
{
    if (!IsAvailable()) EndAction();
}

// ---- His hands

void WorkPlaceBehaviour::PutToolAway()
{
    _currentToolSlot = _equipment->GetSlot(EquipmentItemType::Tool);
    if (_currentToolSlot) _equipment->RemoveEquipment(_currentToolSlot);
}

void WorkPlaceBehaviour::TakeToolBack()
{
    const auto tool = std::exchange(_currentToolSlot, nullptr);
    // The tool returns to his hands only if the inventory still holds at least one; it may have
    // gone during the work. The slot is emptied in either case.
    if (tool && _inventory && _inventory->Collection().Has(tool->element, 1)) _equipment->WearEquipment(tool);
}

void WorkPlaceBehaviour::Wear(const Props::Items& props) { _props.Wear(*_equipment, props); }

void WorkPlaceBehaviour::TakeOffProps() { _props.TakeOff(*_equipment); }

// ---- His animation

void WorkPlaceBehaviour::FadeTo(const std::string& state) const
{
    if (!state.empty()) _animator->CrossFade(state, _transitionTime);
}

void WorkPlaceBehaviour::Follow(AnimationEventBar& events, const std::string& state) const
{
    if (!state.empty()) events.ListenEventsFromAnimatorState(*_animator, state);
}
