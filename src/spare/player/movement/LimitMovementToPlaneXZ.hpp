#pragma once
#include "player/movement/MovementModificator.hpp"

/// Keeps the body from sinking below a horizontal plane, such as the surface of the water.
class LimitMovementToPlaneXZ final : public MovementModificator {
public:
    DESCRIBED(LimitMovementToPlaneXZ);
    void AfterVelocityUpdate() override;

private:
    float planePositionY = 0;
};
