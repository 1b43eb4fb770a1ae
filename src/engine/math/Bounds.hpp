/*
 * Stores a box as its middle and half its size, and derives the corners when they are needed.
 * Growing a box goes through the corners and back; the tests for points and boxes count the border
 * as inside.
 */
#pragma once
#include "engine/math/Vector3.hpp"

/// Axis-aligned box.
struct Bounds {
    Vector3 center, extents; ///< extents: half the size

    constexpr bool operator==(const Bounds&) const = default;
    static constexpr Bounds FromCorners(Vector3 min, Vector3 max) { return {(min + max) / 2, (max - min) / 2}; }
    constexpr Vector3 Min() const { return center - extents; }
    constexpr Vector3 Max() const { return center + extents; }
    constexpr Vector3 Size() const { return extents * 2; }
    constexpr void Encapsulate(Vector3 point) { *this = FromCorners(::Min(Min(), point), ::Max(Max(), point)); }
    constexpr void Encapsulate(const Bounds& other)
    {
        *this = FromCorners(::Min(Min(), other.Min()), ::Max(Max(), other.Max()));
    }
    // Clamps each coordinate on its own, so a point inside the box comes back unchanged, which
    // `Contains` relies on.
    constexpr Vector3 ClosestPoint(Vector3 point) const { return ::Max(Min(), ::Min(Max(), point)); }
    constexpr bool Contains(Vector3 point) const { return ClosestPoint(point) == point; }
    constexpr bool Intersects(const Bounds& other) const
    {
        const Vector3 gap = center - other.center, reach = extents + other.extents;
        // Boxes that only touch do intersect: centers 0 and 3 with extents 1 and 2 give a gap of
        // -3 and a reach of 3.
        return gap.x <= reach.x && -gap.x <= reach.x && gap.y <= reach.y && -gap.y <= reach.y && gap.z <= reach.z &&
               -gap.z <= reach.z;
    }
};
