#pragma once
#include "engine/time/Curve.hpp"

/// How pickups jump out of whatever drops them.
struct ResourceJumpSettings {
    float Duration = 0.35f;             ///< seconds
    float JumpHeight = 1;               ///< metres above the straight way
    Vector2 StartAngleRange{-180, 180}; ///< degrees about the vertical; the dropper turns the pickup
    Vector2 DropRadiusRange{1, 3};      ///< metres; the dropper chooses where it lands
    Curve DropCurve = Curve::EaseInOut(0, 0, 1, 1);
    DESCRIBED(ResourceJumpSettings);
};
