#pragma once
#include "engine/math/Quaternion.hpp"

/// Angles are degrees.
class RotationUtilities {
public:
    /// Turns softly towards the target, the shorter way round. `velocity` is kept by the caller; at first all zero.
    static Quaternion QuaternionSmoothDamp(const Quaternion& rotation, const Quaternion& target, Quaternion& velocity,
                                           float time);
    /// Keeps an angle between two others, which may lie on both sides of 0. Gives 0 to 360.
    static float ClampAngle(float angle, float min, float max);
    /// 270 becomes -90, but -270 stays.
    static float GetLimitedAngle(float eulerAngle);
};
