#pragma once
#include "engine/math/Quaternion.hpp"
#include "engine/physics/Shape.hpp"
#include <BulletCollision/CollisionShapes/btConvexShape.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkEpa2.h>
#include <optional>

// Conversions for the .cpp files that use the Bullet library. On some systems it counts in doubles.

inline btVector3 ToBullet(Vector3 vector) { return {vector.x, vector.y, vector.z}; }
inline btQuaternion ToBullet(const Quaternion& turn) { return {turn.x, turn.y, turn.z, turn.w}; }
inline Vector3 FromBullet(const btVector3& vector) { return {float(vector.x()), float(vector.y()), float(vector.z())}; }
inline Quaternion FromBullet(const btQuaternion& turn)
{
    return {float(turn.x()), float(turn.y()), float(turn.z()), float(turn.w())};
}

inline btTransform PlaceOf(const Shape& shape)
{
    const auto& [x, y, z] = shape.axes;
    return btTransform(btMatrix3x3(x.x, y.x, z.x, x.y, y.y, z.y, x.z, y.z, z.z), ToBullet(shape.center));
}

/// The shortest way between two convex bodies, a and b.
struct Gap {
    float length;
    Vector3 direction; ///< from body b to body a
    Vector3 pointOnB;
};

/// None when the shapes touch or overlap: the library often gets the depth of an overlap wrong.
inline std::optional<Gap> FindGap(const btConvexShape& a, const btTransform& poseA, const btConvexShape& b,
                                  const btTransform& poseB)
{
    btGjkEpaSolver2::sResults found;
    const btVector3 guess = poseA.getOrigin() - poseB.getOrigin();
    if (!btGjkEpaSolver2::Distance(&a, poseA, &b, poseB, guess, found) || found.distance <= 0) return {};
    const btVector3 direction = poseA.getBasis() * found.normal; // the library gives the normal in the space of `a`
    return Gap{float(found.distance), FromBullet(direction), FromBullet(found.witnesses[1])};
}
