#pragma once
#include "engine/object/Component.hpp"
#include "spots/SmartObjectTag.hpp"

class IDiNode;
class NavigationAgent;
class SmartActionObjectBehaviour;

/// A spot: where one actor at a time does something, such as pumping, cooking or lying in bed. He claims it, then
/// starts its action, both through his `CharacterSmartActionSystem`. Searches find the spot by the `SphereCollider` on
/// its object.
class SmartActionObject final : public Component {
public:
    DESCRIBED(SmartActionObject);
    enum class State : int { Free, Claimed };

    Event<> OnStartAction, OnInterupt, OnComplete;
    SceneEvent<SceneObject*> OnActorClaimed;
    SceneEvent<SceneObject*> OnActorUnclaimed; ///< raised by `UnclaimObject`, not when the action ends

    // Who may use the spot. `tags`: the kinds that fit; null = all, an empty list = none.
    bool IsAvailableAndFiltersPassed(SmartActionActorTag actorTag, const SmartObjectTags* tags = nullptr) const;
    bool IsFiltersPassed(SmartActionActorTag actorTag, const SmartObjectTags* tags) const;
    bool IsActorFilterPassed(SmartActionActorTag actorTag) const;
    void AddAvailableActor(SmartActionActorTag actorTag);
    void RemoveAvailableActor(SmartActionActorTag actorTag) { std::erase(_availableForActors, actorTag); }
    const std::vector<SmartActionActorTag>& AvailableForActors() const { return _availableForActors; }

    // Each returns false, and changes nothing, when the spot refuses.
    bool ClaimObject(SceneObject& actor, SmartActionActorTag actorTag);
    /// Does not stop a running action: interrupt it first.
    bool UnclaimObject(SceneObject* actor);
    /// Also returns false if the action ends within this call. `isLoaded`: goes on with a saved action, and puts the
    /// actor at the spot at once.
    bool StartAction(SceneObject& actor, SmartActionActorTag actorTag, IDiNode& hostContainer,
                     SmartActionObjectBehaviour* customAction = nullptr, bool isLoaded = false);
    bool InteruptAction(bool force = false);

    SmartObjectTag Tag() const { return _tag; }
    const std::string& UniqueID() const { return _uniqueID; }
    Ref<SceneObject> Actor() const { return _actor; }
    State CurrentState() const { return _state; }
    bool IsRunning() const { return _isRunning; }
    bool IsComplete() const { return _isComplete; } ///< whether the last action has ended without being interrupted
    bool IsActionAvailable() const;
    bool IsCanBeSaved() const;
    bool CanBeInteractedInActorMovement() const { return _canBeInteractedInMovement; }

protected:
    void OnWake() override;
    void OnDisabled() override { InteruptAction(true); }
    void OnDestroyed() override;

private:
    SmartActionObjectBehaviour* CurrentAction() const { return _action ? _action.Get() : _actionBehaviour.get(); }
    void AlignActor(Ref<SceneObject> actor, Ref<IDiNode> hostContainer);
    void EndAlignment();
    void ActivateAction(SceneObject& actor, IDiNode& hostContainer, bool isLoaded);
    void OnActionComplete();
    void Clear();

    // Authored
    SmartObjectTag _tag = SmartObjectTag::Default;
    std::vector<SmartActionActorTag> _availableForActors;
    float _radius = 0.5f;             ///< radius of its collider, in metres
    bool _canBeInteruptedSoft = true; ///< false: only `InteruptAction(true)` ends the action early
    bool _alignActor = false;         ///< true: the actor is first moved onto the spot and turned
    bool _canBeInteractedInMovement = false;
    float _alignDuration = 0.25f;    ///< seconds
    bool _saveActorInAction = false; ///< true: the action goes on after a restart; needs `_uniqueID`
    std::shared_ptr<SmartActionObjectBehaviour> _actionBehaviour;
    std::string _uniqueID;

    Ref<SmartActionObjectBehaviour> _action; ///< the action that was started last
    Ref<SceneObject> _actor;
    State _state = State::Free;
    bool _isRunning = false, _isComplete = false;
    Ref<NavigationAgent> _cachedAgent; ///< the actor's agent, switched off while he is moved onto the spot
};

/// All spots of the game that have woken.
class SmartActionObjectCollection {
public:
    static SmartActionObjectCollection& Get();

    Event<SmartActionObject&> OnObjectAdd;
    void AddObject(SmartActionObject& spot);
    void RemoveObject(SmartActionObject& spot) { std::erase(_smartActionObjectsCollection, &spot); }
    /// The first spot with this id; none when no spot has it.
    SmartActionObject* FindObjectByID(std::string_view id) const;

private:
    std::vector<Ref<SmartActionObject>> _smartActionObjectsCollection;
};
