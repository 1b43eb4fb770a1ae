/*
 * Takes the six planes of a view out of its matrix and tests points and boxes against them.
 */
#include "engine/math/Plane.hpp"

Frustum::Frustum(const Matrix4& m)
{
    for (int i = 0; i < 6; ++i) {
        const float sign = i % 2 ? -1.0f : 1.0f;
        // A point is in view while -w <= x <= w, and likewise for y and z. Left is therefore w + x
        // >= 0 and right w - x >= 0.
        const auto value = [&](int column) { return m.At(3, column) + sign * m.At(i / 2, column); };
        const Vector3 normal{value(0), value(1), value(2)};
        const float length = normal.Length();
        planes[i] = {normal / length, value(3) / length};
    }
}

bool Frustum::Contains(Vector3 point) const
{
    return std::all_of(planes.begin(), planes.end(), [&](const Plane& p) { return p.DistanceTo(point) >= 0; });
}

bool Frustum::Intersects(const Bounds& box) const
{
    return std::all_of(planes.begin(), planes.end(), [&](const Plane& p) {
        // How far the box extends from its center along the normal.
        const float reach = std::abs(p.normal.x) * box.extents.x + std::abs(p.normal.y) * box.extents.y +
                            std::abs(p.normal.z) * box.extents.z;
        return p.DistanceTo(box.center) >= -reach;
    });
}
