#pragma once
#include "engine/math/Vector3.hpp"

/// A rotation.
struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    constexpr bool operator==(const Quaternion&) const = default;
    /// Applies `other` first, then this rotation.
    constexpr Quaternion operator*(const Quaternion& other) const
    {
        return {w * other.x + x * other.w + y * other.z - z * other.y,
                w * other.y + y * other.w + z * other.x - x * other.z,
                w * other.z + z * other.w + x * other.y - y * other.x,
                w * other.w - x * other.x - y * other.y - z * other.z};
    }
    constexpr Vector3 operator*(Vector3 vector) const
    {
        const Vector3 axis{x, y, z};
        const Vector3 side = Cross(axis, vector) * 2;
        return vector + side * w + Cross(axis, side);
    }
    /// The same rotation, written with the opposite signs. Before adding up two rotations whose `Dot` is below 0,
    /// negate one of them.
    constexpr Quaternion operator-() const { return {-x, -y, -z, -w}; }
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;

    /// Degrees; turns about z, then x, then y. Yaw 90 turns forward (z) to the right (x).
    static Quaternion Euler(Vector3 degrees);
    Vector3 ToEuler() const;
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    /// The rotation of an object that looks along `forward`. When `forward` is zero, the object is not rotated.
    static Quaternion Look(Vector3 forward, Vector3 up = Vector3::up);
    static Quaternion FromTo(Vector3 from, Vector3 to);
};

constexpr float Dot(const Quaternion& a, const Quaternion& b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }
/// Angle between two rotations, in degrees.
float Angle(const Quaternion& a, const Quaternion& b);
/// Turns the shorter way round.
Quaternion Slerp(const Quaternion& from, const Quaternion& to, float share);
/// Like `Slerp`, but `share` may lie outside 0 to 1.
Quaternion SlerpUnclamped(const Quaternion& from, const Quaternion& to, float share);
Quaternion RotateTowards(const Quaternion& from, const Quaternion& to, float maxDegrees);
