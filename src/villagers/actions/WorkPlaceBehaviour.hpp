#pragma once
#include "kernel/animation/AnimationEventBar.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"

class Body;
class CharacterEquipment;
class CharacterInventory;
class EquipmentItem;
class EquipmentItemSlot;
class IActorWorkPlace;
class NavigationAgent;

/// What working at a place and driving a machine share: the actor is held at the spot, and in each frame the place says
/// whether he works or idles.
class WorkPlaceBehaviour : public SmartActionObjectBehaviour {
public:
    DESCRIBED(WorkPlaceBehaviour);
    bool IsAvailable() const override;

protected:
    using Items = std::vector<Ref<EquipmentItem>>;
    virtual void Update() = 0;

    /// Takes his body and his agent, tells the place, and begins to update.
    void HoldActor(SceneObject& actor, IDiNode& container);
    void ReleaseActor();
    void AttachActor() const;
    /// True once, at a place that stands idle when he comes.
    bool TakeFirstIdle();
    void EndIfComplete();

    void PutToolAway();
    void TakeToolBack();
    void Wear(const Items& items) const;
    void TakeOff(const Items& items) const;
    /// An empty name leaves him as he is.
    void FadeTo(const std::string& state) const;
    void Follow(AnimationEventBar& events, const std::string& state) const;

    // Authored
    Ref<IActorWorkPlace> WorkPlace;
    bool _setActorChild = false;
    Ref<SceneObject> _actorParent;
    Items _equips; ///< his tools for it
    bool _exitWhenWorkComplete = false;
    bool _disableNavMeshAgent = false;
    float _transitionTime = 0.25f;  ///< seconds
    bool _useIdleAnimation = false; ///< otherwise he idles in "Movement"
    std::string _animationIdleKey, _animationKey;
    AnimationEventBar _animationIdleEvents, _animationEvents;
    SceneEvent<SceneObject*> _enterEvent;
    SceneEvent<> _exitEvent, _onWorkEvent, _onNotWorkEvent;

    Ref<SceneObject> _actorGO;
    Ref<Animator> _animator;
    bool _isWorking = false;

private:
    Ref<CharacterEquipment> _equipment;
    Ref<CharacterInventory> _inventory;
    Ref<Body> _body;
    Ref<NavigationAgent> _stoppedAgent;
    std::shared_ptr<EquipmentItemSlot> _currentToolSlot;
    bool _wasKinematic = false, _isAnimated = false;
    RoutineId _updates = 0;
    Routine UpdateEachFrame();
};
