#pragma once
#include "player/movement/MovementModificator.hpp"

/// Lets the input steer off the ground, too. It undoes what came before it in the list, so gravity belongs after it.
class EnableFlyMovement final : public MovementModificator {
public:
    DESCRIBED(EnableFlyMovement);
    void PreVelocityUpdate(Vector3& velocity) override;
};
