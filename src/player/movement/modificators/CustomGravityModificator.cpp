#include "engine/time/Time.hpp"
#include "player/movement/GroundChecker.hpp"
#include "player/movement/MovementModificator.hpp"

/// Pulls down; harder on the ground, so that the body follows slopes instead of flying off them.
class CustomGravityModificator final : public MovementModificator {
public:
    DESCRIBED(CustomGravityModificator);
    void PreVelocityUpdate(Vector3& velocity) override
    {
        velocity.y += Time::Step() * (_groundChecker->IsGrounded() ? gravityOnGround : gravity);
    }

private:
    float gravity = -10, gravityOnGround = -50; ///< metres a second, each second
};
DESCRIBE(CustomGravityModificator) { FIELDS(gravity, gravityOnGround); }
