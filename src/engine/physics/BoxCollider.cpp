/*
 * Makes the box's world shape from the object's pose and scale.
 */
#include "engine/physics/BoxCollider.hpp"

DESCRIBE(BoxCollider) { FIELDS(_center, _size); }

void BoxCollider::SetBox(Vector3 center, Vector3 size)
{
    _center = center;
    _size = size;
    Refresh();
}

Shape BoxCollider::MakeShape() const
{
    Shape shape = MakeShapeAt(_center);
    const Vector3 size = _size * Owner().GetScale();
    // Extents are half sizes and never negative: size 2 with scale -3 gives 3.
    shape.extents = Vector3{std::abs(size.x), std::abs(size.y), std::abs(size.z)} / 2;
    return shape;
}
