/*
 * Looks for ground with a sphere around the pivot, in which only `groundLayer` counts.
 */
#include "player/movement/GroundChecker.hpp"
#include "engine/physics/Physics.hpp"

DESCRIBE(GroundChecker) { FIELDS(checkGroundPivot, groundLayer, ovelapGroundRadius); }

bool GroundChecker::HasGroundCollision(float radius) const
{
    // One slot will do, since only "any or none" matters.
    Ref<Collider> found[1];
    return Physics::OverlapSphere(checkGroundPivot->GetPosition(), radius, found, groundLayer) > 0;
}
