#include "player/movement/modificators/EnableFlyMovement.hpp"
#include "player/movement/GroundChecker.hpp"
#include "player/movement/MovementEngine.hpp"

DESCRIBE(EnableFlyMovement) {}

// Off the ground, replaces the whole velocity, its vertical part included, with the one the engine
// desires.
void EnableFlyMovement::PreVelocityUpdate(Vector3& velocity)
{
    if (!_groundChecker->IsGrounded()) velocity = _engine->GetDesiredVelocity();
}
