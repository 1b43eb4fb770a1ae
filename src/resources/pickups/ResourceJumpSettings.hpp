#pragma once
#include "engine/time/Curve.hpp"

/// How pickups jump out of whatever drops them.
struct ResourceJumpSettings {
    float Duration = 0.35f;             ///< seconds
    float JumpHeight = 1;               ///< metres by which the arc rises above a straight line
    Vector2 StartAngleRange{-180, 180}; ///< degrees; the pickup is turned by a random angle in this range
    Vector2 DropRadiusRange{1, 3};      ///< metres from whatever drops the pickup to where it lands
    Curve DropCurve = Curve::EaseInOut(0, 0, 1, 1);
    DESCRIBED(ResourceJumpSettings);
};
