#include "engine/physics/Body.hpp"
#include "engine/physics/PhysicsWorld.hpp"

DESCRIBE(Body) { FIELDS(velocity, angularVelocity, isKinematic, hasGravity, frozen); }
DESCRIBE(Body::FrozenAxes) { FIELDS(x, y, z, rotation); }

Body::Body() = default;
Body::~Body() = default;

void Body::OnEnabled() { PhysicsWorld::Get().Add(*this); }
void Body::OnDisabled() { PhysicsWorld::Get().Remove(*this); }
