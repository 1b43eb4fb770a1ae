#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Component.hpp"

/// A cone in front of its object. Ignores heights. A point right above the object is outside the cone.
class VisionAngle final : public Component {
public:
    DESCRIBED(VisionAngle);
    void SetAngle(float angle) { _visionAngle = angle; }

    bool InVision(const SceneObject& target) const { return InVision(target.GetPosition()); }
    bool InVision(Vector3 position) const { return InVision(Owner().Forward(), position); }
    /// Whether the nearest point of the box is in the cone.
    bool InVision(const Bounds& bounds) const { return InVision(bounds.ClosestPoint(Owner().GetPosition())); }
    /// Whether the position would be in the cone if the object looked in this direction.
    bool InVision(Vector3 direction, Vector3 position) const;
    bool InVision(Vector3 selfPosition, Vector3 selfForward, Vector3 targetPosition) const;

private:
    float _visionAngle = 45; ///< the whole width of the cone, 0 to 360 degrees
};
