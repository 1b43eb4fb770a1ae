#pragma once
#include "engine/math/Bounds.hpp"
#include "spare/kernel/contacts/QueryHandler.hpp"

class Collider;

/// Tells what reaches into a box that is turned and scaled like its object.
class OnOverlapBoxHandler final : public QueryHandler {
public:
    DESCRIBED(OnOverlapBoxHandler);
    using Colliders = std::span<const Ref<Collider>>;
    Vector3 boundsSize, boundsOffset;
    float boxCastRefreshRate = 0; ///< seconds; 0 = in each physics step
    SceneEvent<Colliders> onOverlapBox;

    /// What it told last.
    Colliders OverlappedColliders() const { return _overlapped; }
    /// The box, neither turned nor scaled.
    Bounds GetBounds() const { return {Owner().ToWorld(boundsOffset), boundsSize / 2}; }

protected:
    void OnPhysicsStep() override;

private:
    std::vector<Ref<Collider>> catchedColliders;
    Colliders _overlapped;
};
