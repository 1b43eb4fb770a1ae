#include "player/movement/GroundChecker.hpp"
#include "player/movement/MovementEngine.hpp"

/// Lets the input steer off the ground, too. It undoes what came before it in the list, so gravity belongs after it.
class EnableFlyMovement final : public MovementModificator {
public:
    DESCRIBED(EnableFlyMovement);
    void PreVelocityUpdate(Vector3& velocity) override
    {
        if (!_groundChecker->IsGrounded()) velocity = _engine->GetDesiredVelocity();
    }
};
DESCRIBE(EnableFlyMovement) {}
