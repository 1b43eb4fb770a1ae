#pragma once
#include "engine/object/Component.hpp"

class AgentsQueue;
class Animator;
class UpgradePanel;

/// The two lines at a bike.
class BikeNpcQueue : public Component {
public:
    DESCRIBED(BikeNpcQueue);
    AgentsQueue* StartQueue() const { return _startQueue.Get(); }
    AgentsQueue* EndQueue() const { return _endQueue.Get(); }

private:
    Ref<AgentsQueue> _startQueue, _endQueue;
};

/// Where a rescued villager gets on the player's bike. From when he is sent there until he sits, the ride is locked.
class BikeQueue final : public BikeNpcQueue {
public:
    DESCRIBED(BikeQueue);

    SceneObject* Parent() const { return _parent.Get(); } ///< his seat
    SceneObject* QueuePoint() const { return _queuePoint.Get(); }
    SceneObject* LookPoint() const { return _lookPoint.Get(); }
    bool IsActivate() const { return _isActivate; }
    void SetActivate(bool enable) { _isActivate = enable; }

    void IncreaseVillagersCount() { ++_villagersInQueue; }
    bool HasVillagersInQueue() const { return _villagersInQueue > 0; }
    /// Once it is true somebody sits there, and it stays so.
    void SetIsVillagerEndPathToBike(bool enable);
    bool IsVillagerEndPathToBike() const { return _hasVillagerInBike; }
    void SetIsVillagerEndPath(bool enable);
    bool IsVillagerEndPath() const { return _isVillagerEndPath; }
    void PlayAnimation();

    void SetDisablePanel(bool isDisable);
    /// For the exit of a trigger: unlocks the ride unless somebody is on his way.
    void OnExitCollider();

private:
    void SetRideLocked(bool isLocked);

    Ref<SceneObject> _parent, _queuePoint, _lookPoint;
    Ref<Animator> _animator; ///< may be none
    std::string _animationKey;
    Ref<UpgradePanel> _ridePanel; ///< may be none
    Ref<SceneObject> _driverSpot; ///< off from when a villager is sent until he sits; may be none
    bool _isActivate = true;

    int _villagersInQueue = 0; ///< who have ever been sent
    bool _hasVillagerInBike = false, _isVillagerEndPath = false;
};
