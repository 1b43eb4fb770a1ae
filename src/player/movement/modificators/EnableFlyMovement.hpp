#pragma once
#include "player/movement/MovementModificator.hpp"

/// Lets the input steer the body in the air, too. This undoes what earlier modificators have changed, so add gravity
/// after this one.
class EnableFlyMovement final : public MovementModificator {
public:
    DESCRIBED(EnableFlyMovement);
    void PreVelocityUpdate(Vector3& velocity) override;
};
