#pragma once
#include "spare/kernel/contacts/QueryHandler.hpp"

class Collider;

/// Reports the colliders that overlap a sphere around its object.
class OnOverlapSphereHandler final : public QueryHandler {
public:
    DESCRIBED(OnOverlapSphereHandler);
    using Colliders = std::span<const Ref<Collider>>;
    float radius = 0; ///< metres, whatever the object's scale
    Vector3 offset;
    float sphereCastRefreshRate = 0; ///< seconds between two searches; 0 = in each physics step
    SceneEvent<Colliders> onOverlapSphere;

protected:
    void OnPhysicsStep() override;

private:
    std::vector<Ref<Collider>> catchedColliders;
};
