#include "kernel/space/RotationUtilities.hpp"
#include "engine/time/Time.hpp"

Quaternion RotationUtilities::QuaternionSmoothDamp(const Quaternion& rotation, const Quaternion& target,
                                                   Quaternion& velocity, float time)
{
    const float delta = Time::Delta();
    if (delta <= 0) return rotation;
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

/// Whether the way up from one angle to another is less than half a turn.
static bool ComesAfter(float angle, float other)
{
    const float way = Repeat(angle - other, 360);
    return way > 0 && way < 180;
}

float RotationUtilities::ClampAngle(float angle, float min, float max)
{
    angle = Repeat(angle, 360);
    min = Repeat(min, 360);
    max = Repeat(max, 360);
    if (!ComesAfter(angle, min)) angle = min;
    return ComesAfter(max, angle) ? angle : max;
}

float RotationUtilities::GetLimitedAngle(float eulerAngle)
{
    const float angle = std::fmod(eulerAngle, 360.f);
    return angle > 180 ? angle - 360 : angle;
}
