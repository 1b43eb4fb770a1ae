/*
 * Casts a sphere along a direction that turns with the object, and raises the event with the hits.
 */
#include "spare/kernel/contacts/OnSphereCastHandler.hpp"
#include "engine/physics/Physics.hpp"

DESCRIBE(OnSphereCastHandler) { FIELDS(radius, distance, offset, direction, sphereCastRefreshRate, onSphereCast); }

void OnSphereCastHandler::OnPhysicsStep()
{
    const auto query = [this](std::span<RayHit> hits) {
        // Normalized, so the length of `direction` has no influence; `distance` alone sets the
        // reach.
        const Ray ray{Owner().ToWorld(offset), Owner().GetRotation() * direction.Normalized()};
        return Physics::SphereCastAll(ray, radius, hits, distance, layers);
    };
    Hits hits;
    if (Run(sphereCastRefreshRate, catchedCasts, hits, query)) onSphereCast(hits);
}
