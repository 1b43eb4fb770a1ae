#pragma once
#include "player/movement/MovementModificator.hpp"

/// Keeps the body above a height, such as the surface of the water.
class LimitMovementToPlaneXZ final : public MovementModificator {
public:
    DESCRIBED(LimitMovementToPlaneXZ);
    void AfterVelocityUpdate() override;

private:
    float planePositionY = 0;
};
