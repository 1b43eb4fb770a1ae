/*
 * Runs a nested state machine on scene objects: switching an object on enters its state, switching
 * it off leaves it. On waking, a state learns its place in the tree and wakes its actions and
 * conditions. From then on its own transitions are judged by the parent state, because
 * `FindOpenTarget` accepts only direct children of the state it is called on. `SetState` then
 * swaps the active objects.
 */
#include "spare/kernel/states/MonoState.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/IDiNode.hpp"
#include <algorithm>

DESCRIBE(MonoState::Transition) { FIELDS(_targetState, _conditions); }
DESCRIBE(MonoState) { FIELDS(_actions, _transitions, _anyStateTransitions, _entryTransitions); }

void MonoState::AddAction(std::shared_ptr<Kernel::Action> action)
{
    // Compares pointers, so two separate actions of the same class are both kept.
    if (action && std::ranges::count(_actions, action) == 0) _actions.push_back(std::move(action));
}

void MonoState::AddTransition(Transition transition)
{
    if (std::ranges::count(_transitions, transition) == 0) _transitions.push_back(std::move(transition));
}

void MonoState::OnWake()
{
    // Must come first: it clears the transitions that this kind of state cannot have, so their
    // conditions are not woken below.
    SetupHiearchy();
    const Ref<IDiNode> node = Owner().GetComponentInParent<IDiNode>();
    for (const auto& action : _actions) action->Awake(node);
    for (const auto* transitions : {&_transitions, &_anyStateTransitions, &_entryTransitions})
        for (const Transition& transition : *transitions)
            for (const auto& condition : transition._conditions) condition->Awake(node);
}

void MonoState::SetupHiearchy()
{
    _rootState = Owner().GetParent() ? Owner().GetParent()->GetComponent<MonoState>() : nullptr;
    // Without a state on the parent object the type stays `Root`, its initial value.
    if (_rootState) _hiearchyType = Owner().GetChildren().empty() ? HiearchyType::State : HiearchyType::ParentState;
    for (const auto& child : Owner().GetChildren())
        if (auto* const state = child->GetComponent<MonoState>()) _childStates.emplace_back(state);

    if (_hiearchyType == HiearchyType::State) _anyStateTransitions = _entryTransitions = {};
    if (_hiearchyType != HiearchyType::Root) return;
    _transitions = {};
    // Inner states start switched off, even deeply nested ones, so that the entry transitions
    // decide which becomes current. The outermost state must skip itself, or it would switch
    // itself off.
    for (MonoState* inner : Owner().GetComponentsInChildren<MonoState>(SceneObject::Search::All))
        if (inner != this) inner->Owner().SetActive(false);
}

void MonoState::OnEnabled()
{
    _time = 0;
    for (const auto& action : _actions) action->Enter();
    for (const Transition& transition : _entryTransitions)
        if (MonoState* const target = FindOpenTarget(transition)) SetState(nullptr, *target);
}

void MonoState::OnFrame()
{
    _time += Time::Delta();
    for (const auto& action : _actions) action->Update();
    for (const Transition& transition : _transitions)
        if (MonoState* const target = _rootState ? _rootState->FindOpenTarget(transition) : nullptr)
            SetState(this, *target);
    for (const Transition& transition : _anyStateTransitions)
        if (MonoState* const target = FindOpenTarget(transition)) SetState(FindCurrentChild(), *target);
}

void MonoState::OnDisabled()
{
    for (const auto& action : _actions) action->Exit();
    // Otherwise an inner state would still be active at the next entry, and `FindOpenTarget` would
    // reject it as a target.
    for (const Ref<MonoState>& child : _childStates)
        if (child) child->Owner().SetActive(false);
}

// ---- Switching

MonoState* MonoState::FindOpenTarget(const Transition& transition) const
{
    const bool holds = std::ranges::all_of(transition._conditions, [](const auto& one) { return one->IsMet(); });
    MonoState* const target = transition._targetState.Get();
    const bool isOwn = target && std::ranges::count(_childStates, transition._targetState) > 0;
    // Rejecting an active target keeps an any-state transition from restarting its target each
    // frame while its conditions hold.
    return holds && isOwn && !target->Owner().IsActive() ? target : nullptr;
}

void MonoState::SetState(MonoState* previousState, MonoState& target)
{
    // Null when no inner state is current yet, as on entry.
    if (previousState) previousState->Owner().SetActive(false);
    target.Owner().SetActive(true);
}

MonoState* MonoState::FindCurrentChild() const
{
    for (const Ref<MonoState>& child : _childStates)
        if (child && child->Owner().IsActive()) return child.Get();
    return nullptr;
}
