#pragma once
#include "engine/math/Vector3.hpp"
#include "kernel/space/Flat.hpp"

class AIUtilities {
public:
    /// Whether somebody sees the target: it is within the radius and in his field of view. `visionAngle`: the whole
    /// width of this field, in degrees. Height does not count.
    static bool InVision(Vector3 selfPosition, Vector3 selfForward, Vector3 targetPosition, float radius,
                         float visionAngle)
    {
        const Vector3 offset = targetPosition - selfPosition, way = Flat(offset);
        const float distance = way.Length();
        return distance > nearest && distance < radius && Angle(selfForward, way) < visionAngle / 2;
    }

private:
    /// Metres. A nearer target has no clear direction, so it does not count as seen.
    static constexpr float nearest = 0.1f;
};
