/*
 * Smooths rotations and limits angles across the point where 360 wraps to 0.
 */
#include "kernel/space/RotationUtilities.hpp"
#include "engine/time/Time.hpp"
#include <functional>

Quaternion RotationUtilities::QuaternionSmoothDamp(const Quaternion& rotation, const Quaternion& target,
                                                   Quaternion& velocity, float time)
{
    const float delta = Time::Delta();
    // Without elapsed time, rotation and velocity both stay as they are.
    if (delta <= 0) return rotation;
    // A quaternion and its negative are the same rotation; the sign nearer to the current one
    // gives the shorter way.
    const Quaternion nearest = Dot(rotation, target) > 0 ? target : -target;
    const Quaternion damped = Quaternion{SmoothDamp(rotation.x, nearest.x, velocity.x, time, delta),
                                         SmoothDamp(rotation.y, nearest.y, velocity.y, time, delta),
                                         SmoothDamp(rotation.z, nearest.z, velocity.z, time, delta),
                                         SmoothDamp(rotation.w, nearest.w, velocity.w, time, delta)}
                                  .Normalized();
    const float along = Dot(velocity, damped); // must not change the length
    velocity = {velocity.x - damped.x * along, velocity.y - damped.y * along, velocity.z - damped.z * along,
                velocity.w - damped.w * along};
    return damped;
}

/// Whether an angle lies less than half a turn on one side of a bound. Both are from 0 to 360.
template <class Side> static bool LiesBesideBound(float angle, Side side, float bound)
{
    const auto withinHalf = [](float degrees) { return degrees > 180 ? degrees - 180 : degrees; };
    const bool isSameHalf = (angle > 180) == (bound > 180);
    // In different halves the operands swap: for angle 5 and bound 350, greater compares 170 with
    // 5, so 5 lies past 350.
    return isSameHalf ? side(withinHalf(angle), withinHalf(bound)) : side(withinHalf(bound), withinHalf(angle));
}

float RotationUtilities::ClampAngle(float angle, float min, float max)
{
    angle = Repeat(angle, 360);
    min = Repeat(min, 360);
    max = Repeat(max, 360);
    // For the range 350 to 10, an angle of 340 becomes 350 here, while 20 passes and is cut to 10
    // below.
    if (!LiesBesideBound(angle, std::greater(), min)) angle = min;
    return LiesBesideBound(angle, std::less(), max) ? angle : max;
}

float RotationUtilities::GetLimitedAngle(float eulerAngle)
{
    // The remainder keeps its sign and loses whole turns: 630 becomes 270, then -90.
    const float angle = std::fmod(eulerAngle, 360.f);
    return angle > 180 ? angle - 360 : angle;
}
