#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/math/Ray.hpp"
#include <array>
#include <memory>
#include <optional>

class SolidMesh;

/// The space that a collider fills in the world: a box or a mesh, with a layer as thick as `radius` around it. So a
/// sphere is a box of size zero with a radius, and a capsule is a box that only has a height.
struct Shape {
    Vector3 center;
    std::array<Vector3, 3> axes{Vector3::right, Vector3::up, Vector3::forward}; ///< each has the length 1
    Vector3 extents{};                                                          ///< half the size of the box
    float radius = 0;
    std::shared_ptr<const SolidMesh> mesh{}; ///< none = the shape is a box

    /// A place at which this shape touches another one.
    struct Contact {
        float depth;
        Vector3 normal; ///< when this shape moves by `depth` in this direction, the two no longer touch
    };
    struct Hit {
        float distance;
        Vector3 normal;
    };

    bool operator==(const Shape&) const = default;
    Bounds GetBounds() const;
    /// The nearest point of the shape, or `point` itself when it lies inside. None when the shape is farther away than
    /// `within`.
    std::optional<Vector3> ClosestPoint(Vector3 point, float within = INFINITY) const;
    bool Overlaps(const Shape& other) const;
    /// The place at which this shape reaches deepest into `other`.
    std::optional<Contact> FindContact(const Shape& other) const;
    /// Where a sphere that moves along the ray hits the shape. With radius 0, the ray itself counts. None when it
    /// misses the shape or starts inside.
    std::optional<Hit> Cast(const Ray& ray, float castRadius, float maxDistance) const;

    /// The nearest point of the box. Both points are in the shape's own space.
    Vector3 ClosestInBox(Vector3 point) const { return Max(-extents, Min(extents, point)); }
    Vector3 ToWorld(Vector3 point) const { return center + DirectionToWorld(point); }
    Vector3 DirectionToWorld(Vector3 local) const { return axes[0] * local.x + axes[1] * local.y + axes[2] * local.z; }
    Vector3 ToLocal(Vector3 point) const { return DirectionToLocal(point - center); }
    Vector3 DirectionToLocal(Vector3 world) const
    {
        return {Dot(world, axes[0]), Dot(world, axes[1]), Dot(world, axes[2])};
    }
};
