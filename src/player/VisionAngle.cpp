/*
 * Compares half the cone's width with the angle between the facing direction and the level way to
 * the point.
 */
#include "player/VisionAngle.hpp"
#include "kernel/space/Flat.hpp"

DESCRIBE(VisionAngle) { FIELDS(_visionAngle); }

bool VisionAngle::InVision(Vector3 direction, Vector3 position) const
{
    return InVision(Owner().GetPosition(), direction, position);
}

bool VisionAngle::InVision(Vector3 selfPosition, Vector3 selfForward, Vector3 targetPosition) const
{
    constexpr float nearest = 0.001f; // metres
    const Vector3 offset = Flat(targetPosition - selfPosition);
    // At 45 degrees a point 22 degrees aside is inside, one at 22.5 is not.
    return offset.Length() > nearest && Angle(offset, selfForward) < _visionAngle / 2;
}
