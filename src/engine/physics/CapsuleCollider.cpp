/*
 * Makes an upright capsule's world shape from its radius, height and the object's scale.
 */
#include "engine/physics/CapsuleCollider.hpp"

DESCRIBE(CapsuleCollider) { FIELDS(_center, _radius, _height); }

void CapsuleCollider::SetCapsule(Vector3 center, float radius, float height)
{
    _center = center;
    _radius = radius;
    _height = height;
    Refresh();
}

Shape CapsuleCollider::MakeShape() const
{
    Shape shape = MakeShapeAt(_center);
    const Vector3 scale = Owner().GetScale();
    shape.radius = _radius * std::max(std::abs(scale.x), std::abs(scale.z));
    // Half of the straight part: radius 0.5 and height 2 give 0.5. Below zero it would turn inside
    // out, so a low capsule becomes a sphere.
    shape.extents.y = std::max(0.0f, _height * std::abs(scale.y) / 2 - shape.radius);
    return shape;
}
