#pragma once
#include "engine/object/Component.hpp"
#include "obstacles/flamethrower/FindMeshColliders.hpp"
#include <optional>

class FlamethrowerFuel;
class MeshCollider;
class VineGroupDamageTrigger;

/// Fires the flamethrower while vines that it can burn are in the cone before this object, there is fuel, and nothing
/// blocks the nozzle. The cone is flat and lies a hand above the ground, wherever the flame is drawn.
class FlamethrowerActivateInteract final : public Component {
public:
    DESCRIBED(FlamethrowerActivateInteract);
    Event<> onInteract;          ///< at each search that finds such vines
    Event<> onEmptyFuelInteract; ///< after `onInteract`, when the tank is empty

    FlamethrowerFuel& Fuel() const;

protected:
    void OnWake() override;
    void OnFrame() override { _findColliders->Update(); }

private:
    void MakeCone() const;
    void OnFind(bool isFind);
    void SetActivate(bool isActivate);
    bool IsHitObstacle() const;
    void OnHit(int count);

    float _radius = 3;            ///< metres along the cone's edges
    float _radiusOffset = -0.15f; ///< added to that for the search
    float _angle = 45;            ///< degrees to each side
    float _delay = 0.2f;          ///< seconds between two searches
    LayerMask _layerMask, _layerMaskObstacle;
    Ref<FlamethrowerController> _controller;
    Ref<FlamethrowerFuel> _fuel;
    Ref<MeshCollider> _collider; ///< becomes the cone: a convex trigger on this object
    Ref<VineGroupDamageTrigger> _zoneDamage;

    std::optional<FindMeshColliders> _findColliders;
};
