#pragma once
#include "engine/object/Component.hpp"

class AgentsQueue;
class Animator;
class UpgradePanel;

/// The two queues in which villagers wait at a bike.
class BikeNpcQueue : public Component {
public:
    DESCRIBED(BikeNpcQueue);
    Ref<AgentsQueue> StartQueue() const { return _startQueue; }
    Ref<AgentsQueue> EndQueue() const { return _endQueue; }

private:
    Ref<AgentsQueue> _startQueue, _endQueue;
};

/// The place where a rescued villager gets on the player's bike. While the villager is on his way there, the player
/// cannot ride off.
class BikeQueue final : public BikeNpcQueue {
public:
    DESCRIBED(BikeQueue);

    Ref<SceneObject> Parent() const { return _parent; } ///< the villager's seat
    Ref<SceneObject> QueuePoint() const { return _queuePoint; }
    Ref<SceneObject> LookPoint() const { return _lookPoint; }
    bool IsActivate() const { return _isActivate; }
    void SetActivate(bool enable) { _isActivate = enable; }

    void IncreaseVillagersCount() { ++_villagersInQueue; }
    bool HasVillagersInQueue() const { return _villagersInQueue > 0; }
    /// False: a villager sets out for the bike, so the player cannot ride. True: the villager sits, so the player can
    /// ride. Once a villager has sat down there, further calls do nothing.
    void SetIsVillagerEndPathToBike(bool enable);
    bool IsVillagerEndPathToBike() const { return _hasVillagerInBike; }
    void SetIsVillagerEndPath(bool enable);
    bool IsVillagerEndPath() const { return _isVillagerEndPath; }
    void PlayAnimation();

    void SetDisablePanel(bool isDisable);
    /// To be called when the player walks away from the bike. He can ride again, unless a villager is on his way to the
    /// bike.
    void OnExitCollider();

private:
    void SetRideLocked(bool isLocked);

    Ref<SceneObject> _parent, _queuePoint, _lookPoint;
    Ref<Animator> _animator; ///< may be none
    std::string _animationKey;
    Ref<UpgradePanel> _ridePanel; ///< may be none
    Ref<SceneObject> _driverSpot; ///< switched off while a villager is on his way to the bike; may be none
    bool _isActivate = true;

    int _villagersInQueue = 0; ///< despite the name, how many villagers have ever been sent here
    bool _hasVillagerInBike = false, _isVillagerEndPath = false;
};
