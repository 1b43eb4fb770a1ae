#pragma once
#include "items/equipment/Props.hpp"
#include "kernel/animation/AnimationEventBar.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"

class Body;
class CharacterInventory;
class IActorWorkPlace;
class NavigationAgent;

/// Base for working at a place and for driving a machine. It holds the actor at the spot, and asks the place in each
/// frame whether there is work for him.
class WorkPlaceBehaviour : public SmartActionObjectBehaviour {
public:
    DESCRIBED(WorkPlaceBehaviour);
    bool IsAvailable() const override;

protected:
    virtual void Update() = 0;

    /// Stops the actor's physics and, with `_disableNavMeshAgent`, his navigation. Then tells the place that he is
    /// there. From then on, `Update` is called in each frame.
    void HoldActor(SceneObject& actor, IDiNode& container);
    void ReleaseActor();
    void AttachActor() const;
    void DetachActor() const; ///< or he would go where the place goes, and end with it
    /// Whether the idle animation has to start now, because the place has no work. True only once after each
    /// `HoldActor`.
    bool TakeFirstIdle();
    void EndIfComplete();

    void PutToolAway();
    void TakeToolBack();
    void Wear(const Props::Items& props);
    void TakeOffProps();
    /// Does nothing when the name is empty.
    void FadeTo(const std::string& state) const;
    void Follow(AnimationEventBar& events, const std::string& state) const;

    // Authored
    Ref<IActorWorkPlace> WorkPlace;
    bool _setActorChild = false;
    Ref<SceneObject> _actorParent;
    Props::Items _equips; ///< the tools that he wears at work
    bool _exitWhenWorkComplete = false;
    bool _disableNavMeshAgent = false;
    float _transitionTime = 0.25f; ///< seconds in which one animation blends into the next
    /// What he plays while there is no work: true = the animation `_animationIdleKey`, false = "Movement".
    bool _useIdleAnimation = false;
    std::string _animationIdleKey, _animationKey;
    AnimationEventBar _animationIdleEvents, _animationEvents;
    SceneEvent<SceneObject*> _enterEvent;
    SceneEvent<> _exitEvent, _onWorkEvent, _onNotWorkEvent;

    Ref<SceneObject> _actorGO;
    Ref<Animator> _animator;
    bool _isWorking = false;

private:
    Ref<SceneObject> _formerParent;
    Ref<CharacterEquipment> _equipment;
    Ref<CharacterInventory> _inventory;
    Ref<Body> _body;
    Ref<NavigationAgent> _stoppedAgent;
    CharacterEquipment::Slot _currentToolSlot;
    Props _props;
    bool _wasKinematic = false, _isAnimated = false;
    RoutineId _updates = 0;
    Routine UpdateEachFrame();
};
