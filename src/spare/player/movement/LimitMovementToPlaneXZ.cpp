/*
 * After each velocity update, a body that has come down to the plane loses its vertical speed and
 * is set exactly onto it.
 */
#include "spare/player/movement/LimitMovementToPlaneXZ.hpp"
#include "engine/physics/Body.hpp"
#include "player/movement/MovementEngine.hpp"

DESCRIBE(LimitMovementToPlaneXZ) { FIELDS(planePositionY); }

void LimitMovementToPlaneXZ::AfterVelocityUpdate()
{
    constexpr float margin = 0.01f; // metres
    // With the plane at 2, a body at 2.005 is still set to 2, and one at 2.01 is left alone.
    if (_rg->Owner().GetPosition().y >= planePositionY + margin) return;
    _engine->SetVelocityY(0);
    _engine->SetPositionY(planePositionY);
}
