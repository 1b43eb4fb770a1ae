#pragma once
#include "engine/math/Bounds.hpp"
#include "spare/kernel/contacts/QueryHandler.hpp"

class Collider;

/// Reports the colliders that overlap a box. The box turns and scales with its object.
class OnOverlapBoxHandler final : public QueryHandler {
public:
    DESCRIBED(OnOverlapBoxHandler);
    using Colliders = std::span<const Ref<Collider>>;
    Vector3 boundsSize, boundsOffset;
    float boxCastRefreshRate = 0; ///< seconds between two searches; 0 = in each physics step
    SceneEvent<Colliders> onOverlapBox;

    /// The colliders of the last report.
    Colliders OverlappedColliders() const { return _overlapped; }
    /// The box without the object's rotation and scale.
    Bounds GetBounds() const { return {Owner().ToWorld(boundsOffset), boundsSize / 2}; }

protected:
    void OnPhysicsStep() override;

private:
    std::vector<Ref<Collider>> catchedColliders;
    Colliders _overlapped;
};
