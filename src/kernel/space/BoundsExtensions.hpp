#pragma once
#include "engine/math/Plane.hpp"

class BoundsExtensions {
public:
    static bool WithinFrustum(const Bounds& bounds, const Frustum& frustum) { return frustum.Intersects(bounds); }
    static std::array<Vector3, 8> BoundsCorners(const Bounds& bounds);
    /// Whether the plane goes through the box.
    static bool Inside(const Bounds& bounds, const Plane& plane);
};
