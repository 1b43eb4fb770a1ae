#pragma once
#include "engine/math/Vector2.hpp"
#include <algorithm>

/// Axis-aligned rectangle; `position` is its corner with the smallest coordinates.
struct Rect {
    Vector2 position, size;

    constexpr bool operator==(const Rect&) const = default;
    constexpr Vector2 Max() const { return position + size; }
    constexpr Vector2 Center() const { return position + size * 0.5f; }
    constexpr bool Contains(Vector2 point) const
    {
        return point.x >= position.x && point.y >= position.y && point.x < Max().x && point.y < Max().y;
    }
    constexpr bool Overlaps(const Rect& other) const
    {
        return position.x < other.Max().x && other.position.x < Max().x && position.y < other.Max().y &&
               other.position.y < Max().y;
    }
};

/// The area that both rectangles cover. Its size is zero when they do not overlap.
constexpr Rect Intersection(const Rect& a, const Rect& b)
{
    const Vector2 min{std::max(a.position.x, b.position.x), std::max(a.position.y, b.position.y)};
    const Vector2 max{std::min(a.Max().x, b.Max().x), std::min(a.Max().y, b.Max().y)};
    return {min, {std::max(max.x - min.x, 0.f), std::max(max.y - min.y, 0.f)}};
}
