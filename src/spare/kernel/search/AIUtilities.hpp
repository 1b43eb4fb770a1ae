#pragma once
#include "engine/math/Vector3.hpp"
#include "kernel/space/Flat.hpp"

class AIUtilities {
public:
    /// Whether he sees it on the ground: within the radius, and at most half of the angle (degrees) off his look.
    static bool InVision(Vector3 selfPosition, Vector3 selfForward, Vector3 targetPosition, float radius,
                         float visionAngle)
    {
        const Vector3 offset = targetPosition - selfPosition, way = Flat(offset);
        const float distance = way.Length();
        return distance > nearest && distance < radius && Angle(selfForward, way) < visionAngle / 2;
    }

private:
    static constexpr float nearest = 0.1f; ///< metres; who stands in the same place is not seen
};
