/*
 * Describes a body's fields and keeps it in the physics world only while it is enabled.
 */
#include "engine/physics/Body.hpp"
#include "engine/physics/PhysicsWorld.hpp"

DESCRIBE(Body) { FIELDS(velocity, angularVelocity, isKinematic, hasGravity, frozen); }
DESCRIBE(Body::FrozenAxes) { FIELDS(x, y, z, rotation); }

// Defined here because `PlacedBody`, which `_placed` must destroy, is incomplete in the header.
Body::Body() = default;
Body::~Body() = default;

Vector3 Body::WithoutFrozen(Vector3 way) const
{
    return {frozen.x ? 0 : way.x, frozen.y ? 0 : way.y, frozen.z ? 0 : way.z};
}

void Body::OnEnabled() { PhysicsWorld::Get().Add(*this); }
void Body::OnDisabled() { PhysicsWorld::Get().Remove(*this); }
