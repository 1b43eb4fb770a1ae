#pragma once
#include "engine/math/Quaternion.hpp"

/// Angles are degrees.
class RotationUtilities {
public:
    /// Turns softly towards the target, the shorter way round. The caller keeps `velocity` from call to call, and
    /// begins with zeros.
    static Quaternion QuaternionSmoothDamp(const Quaternion& rotation, const Quaternion& target, Quaternion& velocity,
                                           float time);
    /// Limits an angle to the range from `min` up to `max`, which may lead through 0, such as 350 to 10. Returns 0 to
    /// 360.
    static float ClampAngle(float angle, float min, float max);
    /// Turns angles above 180 into negative ones: 270 becomes -90. Negative angles such as -270 stay.
    static float GetLimitedAngle(float eulerAngle);
};
