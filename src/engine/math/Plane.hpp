#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/math/Matrix4.hpp"
#include "engine/math/Ray.hpp"
#include <optional>

/// All points with Dot(normal, point) + distance = 0; the normal points to the positive side.
struct Plane {
    Vector3 normal = Vector3::up;
    float distance = 0;

    static Plane Through(Vector3 point, Vector3 normal)
    {
        const Vector3 unit = normal.Normalized();
        return {unit, -Dot(unit, point)};
    }
    float DistanceTo(Vector3 point) const { return Dot(normal, point) + distance; }
    /// The distance from the ray's origin to the plane, along the ray. None when the ray points away from the plane or
    /// runs parallel to it.
    std::optional<float> Raycast(const Ray& ray) const
    {
        const float slope = Dot(normal, ray.direction);
        const float along = std::abs(slope) < 1e-8f ? -1 : -DistanceTo(ray.origin) / slope;
        return along < 0 ? std::nullopt : std::optional(along);
    }
};

/// What a camera sees: six planes whose positive sides face inwards.
struct Frustum {
    std::array<Plane, 6> planes; ///< left, right, bottom, top, near, far

    explicit Frustum(const Matrix4& worldToClip);
    bool Contains(Vector3 point) const;
    /// True for every box in view, and sometimes for a box just outside a corner.
    bool Intersects(const Bounds& box) const;
};
