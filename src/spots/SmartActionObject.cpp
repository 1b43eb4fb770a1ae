/*
 * Takes a spot from free to claimed by one actor, through his action, and back to free.
 * `ClaimObject` must come before `StartAction`, which accepts only the claimer, picks the
 * behaviour, and either begins it at once or first glides the actor into place. The behaviour
 * reports back through its events, and both completion and interruption lead to `Clear`, which
 * frees the spot. Spots register in a shared collection on waking, so that one can be found by its
 * id.
 */
#include "spots/SmartActionObject.hpp"
#include "engine/Engine.hpp"
#include "engine/behaviour/Properties.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/physics/SphereCollider.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/services/IDiNode.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"
#include <algorithm>

DESCRIBE(SmartActionObject)
{
    FIELDS(_tag, _availableForActors, _radius, _canBeInteruptedSoft, _alignActor, _canBeInteractedInMovement,
           _alignDuration, _saveActorInAction, _actionBehaviour, _uniqueID, OnActorClaimed, OnActorUnclaimed);
    OPERATIONS(InteruptAction);
    PROPERTIES(IsRunning);
}

void SmartActionObject::OnWake()
{
    if (auto* const sphere = GetComponent<SphereCollider>()) {
        sphere->SetTrigger(true);
        sphere->SetSphere(sphere->GetCenter(), _radius);
    }
    SmartActionObjectCollection::Get().AddObject(*this);
}

void SmartActionObject::OnDestroyed() { SmartActionObjectCollection::Get().RemoveObject(*this); }

// ---- Who may use it

bool SmartActionObject::IsAvailableAndFiltersPassed(SmartActionActorTag actorTag, const SmartObjectTags* tags) const
{
    return _state == State::Free && IsFiltersPassed(actorTag, tags);
}

bool SmartActionObject::IsFiltersPassed(SmartActionActorTag actorTag, const SmartObjectTags* tags) const
{
    return IsActorFilterPassed(actorTag) && (!tags || std::ranges::count(*tags, _tag) > 0);
}

bool SmartActionObject::IsActorFilterPassed(SmartActionActorTag actorTag) const
{
    return std::ranges::count(_availableForActors, actorTag) > 0;
}

void SmartActionObject::AddAvailableActor(SmartActionActorTag actorTag)
{
    if (!IsActorFilterPassed(actorTag)) _availableForActors.push_back(actorTag);
}

bool SmartActionObject::IsActionAvailable() const { return CurrentAction() && CurrentAction()->IsAvailable(); }

bool SmartActionObject::IsCanBeSaved() const
{
    return _saveActorInAction && CurrentAction() && CurrentAction()->IsSaveNeeded();
}

// ---- The claim

bool SmartActionObject::ClaimObject(SceneObject& actor, SmartActionActorTag actorTag)
{
    // The state must be `Free`, so a second claim fails even for the actor who already holds the
    // spot.
    if (!IsAvailableAndFiltersPassed(actorTag)) return false;
    _actor = &actor;
    _state = State::Claimed;
    OnActorClaimed(&actor);
    return true;
}

bool SmartActionObject::UnclaimObject(SceneObject* actor)
{
    if (_state != State::Claimed || _actor != actor) return false;
    _actor = nullptr;
    _state = State::Free;
    OnActorUnclaimed(actor);
    return true;
}

// ---- The action

bool SmartActionObject::StartAction(SceneObject& actor, SmartActionActorTag actorTag, IDiNode& hostContainer,
                                    SmartActionObjectBehaviour* customAction, bool isLoaded)
{
    // An action at a spot that is off could never be interrupted.
    if (_actor != &actor || !IsActorFilterPassed(actorTag) || !Owner().IsActiveInHierarchy()) return false;
    // Chosen before the check below, because `CurrentAction` prefers `_action`: the check then
    // asks the behaviour that would really run.
    _action = customAction ? customAction : _actionBehaviour.get();
    if (!IsActionAvailable()) return false;
    _isComplete = false;
    // Set before the action begins: if it ends within `ActivateAction`, `Clear` resets the flag,
    // and the return value reports that. It also lets `InteruptAction` work during the alignment.
    _isRunning = true;
    if (isLoaded) {
        actor.SetPosition(Owner().GetPosition());
        actor.SetRotation(Owner().GetRotation());
    }
    if (_alignActor && !isLoaded)
        AlignActor(&actor, &hostContainer);
    else
        ActivateAction(actor, hostContainer, isLoaded);
    if (!_isRunning) Log::Warning(Owner().name + " интерапнул начало действия", this);
    return _isRunning;
}

void SmartActionObject::AlignActor(Ref<SceneObject> actor, Ref<IDiNode> hostContainer)
{
    // A running agent would steer against the tween. Only an enabled agent is remembered, so
    // `EndAlignment` does not switch on one that was off before.
    if (auto* const agent = hostContainer->TryGet<NavigationAgent>(); agent && agent->IsEnabled()) {
        agent->SetEnabled(false);
        _cachedAgent = agent;
    }
    Tween::Position(*actor, Owner().GetPosition(), _alignDuration).Ease(Linear);
    Tween::Rotation(*actor, Owner().GetRotation(), _alignDuration);
    DelayCall(_alignDuration, [this, actor, hostContainer] {
        EndAlignment();
        // Either object may be gone after the delay. The interruption then frees the spot, and it
        // is forced because `_canBeInteruptedSoft` may be false.
        if (actor && hostContainer)
            ActivateAction(*actor, *hostContainer, false);
        else
            InteruptAction(true);
    });
}

void SmartActionObject::EndAlignment()
{
    // The exchange empties the field, so a later interruption does not switch on an agent that the
    // action itself has switched off.
    if (const auto agent = std::exchange(_cachedAgent, nullptr)) agent->SetEnabled(true);
}

void SmartActionObject::ActivateAction(SceneObject& actor, IDiNode& hostContainer, bool isLoaded)
{
    // Subscribed before `EnterInternal`, since a behaviour may end inside its `Enter` and the spot
    // must hear of it. The loaded mark also comes first, so that `Enter` can ask `IsActionLoaded`.
    _action->OnComplete.Add(this, &SmartActionObject::OnActionComplete);
    _action->OnInterupt.Add(this, &SmartActionObject::Clear);
    if (isLoaded) _action->MarkActionAsLoaded();
    _action->EnterInternal(actor, hostContainer);
    OnStartAction();
}

void SmartActionObject::OnActionComplete()
{
    _isComplete = true;
    // Comes before the event, so that listeners find the spot free and can claim it again.
    Clear();
    OnComplete();
}

bool SmartActionObject::InteruptAction(bool force)
{
    if (!_isRunning || (!_canBeInteruptedSoft && !force)) return false;
    EndAlignment();
    if (_action) _action->InteruptInternal();
    // During the alignment the behaviour is not running yet, so `InteruptInternal` returns without
    // an event and this call frees the spot. After a running action, the behaviour's event has
    // already called `Clear` once.
    Clear();
    OnInterupt();
    return true;
}

void SmartActionObject::Clear()
{
    if (_actor) Tween::KillAllOf(*_actor); // that is how an alignment or a climb stops
    _isRunning = false;
    StopAllRoutines();
    // Emptying `_action` makes `CurrentAction` fall back to the authored behaviour. The handlers
    // come off because each start adds them again.
    if (const auto action = std::exchange(_action, nullptr)) {
        action->OnComplete.Remove(this, &SmartActionObject::OnActionComplete);
        action->OnInterupt.Remove(this, &SmartActionObject::Clear);
    }
    _state = State::Free;
    _actor = nullptr;
}

// ---- All of them

SmartActionObjectCollection& SmartActionObjectCollection::Get()
{
    return Engine::Get().Shared<SmartActionObjectCollection>();
}

void SmartActionObjectCollection::AddObject(SmartActionObject& spot)
{
    _smartActionObjectsCollection.emplace_back(&spot);
    // Raised after the spot is stored, so a listener that searches by id finds it already.
    OnObjectAdd.RaiseGuarded(spot);
}

SmartActionObject* SmartActionObjectCollection::FindObjectByID(std::string_view id) const
{
    for (const auto& spot : _smartActionObjectsCollection)
        if (spot && spot->UniqueID() == id) return spot.Get();
    return nullptr;
}
