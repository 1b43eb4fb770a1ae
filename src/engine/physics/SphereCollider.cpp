/*
 * Keeps a sphere in its object's space and makes its scaled shape on request.
 */
#include "engine/physics/SphereCollider.hpp"

DESCRIBE(SphereCollider) { FIELDS(_center, _radius); }

void SphereCollider::SetSphere(Vector3 center, float radius)
{
    _center = center;
    _radius = radius;
    Refresh();
}

Shape SphereCollider::MakeShape() const
{
    Shape shape = MakeShapeAt(_center);
    const Vector3 scale = Owner().GetScale();
    // Mirroring doesn't matter: radius 0.5 and scale (-3, 1, 2) give 1.5.
    shape.radius = _radius * std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)});
    return shape;
}
