#pragma once
#include "engine/physics/RayHit.hpp"
#include "spare/kernel/contacts/QueryHandler.hpp"

/// Sends a sphere out from its object and reports what the sphere hits, the nearest first.
class OnSphereCastHandler final : public QueryHandler {
public:
    DESCRIBED(OnSphereCastHandler);
    using Hits = std::span<const RayHit>;
    float radius = 0, distance = 0; ///< metres, whatever the object's scale
    Vector3 offset, direction;
    float sphereCastRefreshRate = 0; ///< seconds between two searches; 0 = in each physics step
    SceneEvent<Hits> onSphereCast;

protected:
    void OnPhysicsStep() override;

private:
    std::vector<RayHit> catchedCasts;
};
