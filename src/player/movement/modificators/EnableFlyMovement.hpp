#pragma once
#include "player/movement/MovementModificator.hpp"

/// Lets the input steer the body in the air, too. Add gravity after this modificator, which undoes the changes of
/// earlier ones.
class EnableFlyMovement final : public MovementModificator {
public:
    DESCRIBED(EnableFlyMovement);
    void PreVelocityUpdate(Vector3& velocity) override;
};
