#pragma once
#include "engine/object/Component.hpp"
#include "obstacles/flamethrower/FindMeshColliders.hpp"
#include <optional>

class FlamethrowerFuel;
class MeshCollider;
class MovementEngine;
class UserInput;
class VineGroupDamageTrigger;

/// Fires the flamethrower when three things hold: it has fuel, nothing blocks its nozzle, and vines that it can burn
/// are in a cone in front of this object. The cone is flat and lies just above the ground. While the player stands, he
/// turns to vines beside it.
class FlamethrowerActivateInteract final : public Component {
public:
    DESCRIBED(FlamethrowerActivateInteract);
    Event<> onInteract;          ///< raised by each search that finds vines to burn
    Event<> onEmptyFuelInteract; ///< raised right after `onInteract` if the tank is empty

    FlamethrowerFuel& Fuel() const;

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void MakeCone() const;
    void TurnToVines() const;
    void OnFind(bool isFind);
    void SetActivate(bool isActivate);
    bool IsHitObstacle() const;
    void OnHit(int count);

    float _radius = 3;            ///< how far the cone of fire reaches, metres
    float _radiusOffset = -0.15f; ///< added to `_radius` for the search
    float _angle = 45;            ///< degrees to each side
    float _delay = 0.2f;          ///< seconds between two searches
    LayerMask _layerMask, _layerMaskObstacle;
    Ref<FlamethrowerController> _controller;
    Ref<FlamethrowerFuel> _fuel;
    Ref<MeshCollider> _collider; ///< a convex trigger on this object, which gets the shape of the cone
    Ref<VineGroupDamageTrigger> _zoneDamage;

    std::optional<FindMeshColliders> _findColliders;
    Ref<MovementEngine> _mover;
    Ref<const UserInput> _input;
};
