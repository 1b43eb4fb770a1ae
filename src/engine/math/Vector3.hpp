/*
 * Does the arithmetic for points and directions in space, and builds products, distances, angles
 * and limited steps on it. Path following rests on `MoveTowards`, which in turn needs `Normalized`
 * for its direction. Nothing here keeps state between calls: smoothing leaves its velocity with
 * the caller.
 */
#pragma once
#include "engine/math/Interpolation.hpp"
#include <iosfwd>

/// A place or a direction: x right (east), y up, z forward (north).
struct Vector3 {
    float x = 0, y = 0, z = 0;

    constexpr bool operator==(const Vector3&) const = default;
    constexpr Vector3 operator+(Vector3 other) const { return {x + other.x, y + other.y, z + other.z}; }
    constexpr Vector3 operator-(Vector3 other) const { return {x - other.x, y - other.y, z - other.z}; }
    constexpr Vector3 operator*(Vector3 other) const { return {x * other.x, y * other.y, z * other.z}; }
    constexpr Vector3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
    constexpr Vector3 operator/(float divisor) const { return {x / divisor, y / divisor, z / divisor}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3& operator+=(Vector3 other) { return *this = *this + other; }
    constexpr Vector3& operator-=(Vector3 other) { return *this = *this - other; }
    constexpr Vector3& operator*=(float factor) { return *this = *this * factor; }

    constexpr float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    /// Length 1 in the same direction; zero stays zero.
    Vector3 Normalized() const
    {
        const float length = Length();
        return length > 1e-5f ? *this / length : Vector3{};
    }
    /// The same direction, at most this long.
    Vector3 Clamped(float maxLength) const
    {
        return SquaredLength() > maxLength * maxLength ? Normalized() * maxLength : *this;
    }

    // Only declared here, because the type is still incomplete inside its own braces. The
    // definitions below the struct make them `constexpr`, and `inline` lets many sources include
    // them.
    static const Vector3 zero, one, up, forward, right;
};
inline constexpr Vector3 Vector3::zero{}, Vector3::one{1, 1, 1}, Vector3::up{0, 1, 0}, Vector3::forward{0, 0, 1},
    Vector3::right{1, 0, 0};

constexpr Vector3 operator*(float factor, Vector3 vector) { return vector * factor; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vector3 Cross(Vector3 a, Vector3 b)
{
    // The order counts: swapping `a` and `b` turns the result round. Right (1, 0, 0) and up (0, 1,
    // 0) give z = 1 * 1 - 0 * 0, which is forward.
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Distance(Vector3 a, Vector3 b) { return (a - b).Length(); }
constexpr Vector3 Lerp(Vector3 from, Vector3 to, float share) { return from + (to - from) * share; }
/// Arrives exactly, so that whoever moves may ask whether he is there.
inline Vector3 MoveTowards(Vector3 from, Vector3 to, float maxStep)
{
    const Vector3 way = to - from;
    // Within reach it returns `to` itself, not a sum with rounding errors, so `==` holds on
    // arrival. From zero to (3, 4, 0), a step of 2 ends at (1.2, 1.6, 0); a step of 5 returns the
    // goal, as 25 > 25 is false.
    return way.SquaredLength() > maxStep * maxStep ? from + way.Normalized() * maxStep : to;
}
constexpr Vector3 Min(Vector3 a, Vector3 b) { return {std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)}; }
constexpr Vector3 Max(Vector3 a, Vector3 b) { return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)}; }

/// Unsigned angle between two directions, in degrees.
inline float Angle(Vector3 a, Vector3 b)
{
    // One root of the product gives both lengths multiplied.
    const float lengths = std::sqrt(a.SquaredLength() * b.SquaredLength());
    // Rounding can push the quotient just past 1, where `acos` yields NaN; hence the clamp. A
    // vector of length zero has no direction and counts as an angle of 0.
    return lengths < 1e-10f ? 0 : std::acos(std::clamp(Dot(a, b) / lengths, -1.0f, 1.0f)) * radiansToDegrees;
}

inline Vector3 SmoothDamp(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime, float deltaTime)
{
    // The axes don't influence each other; each has its own part of `velocity`.
    return {SmoothDamp(current.x, target.x, velocity.x, smoothTime, deltaTime),
            SmoothDamp(current.y, target.y, velocity.y, smoothTime, deltaTime),
            SmoothDamp(current.z, target.z, velocity.z, smoothTime, deltaTime)};
}

/// Writes "(1, 2, 3.5)": failed tests show it so.
std::ostream& operator<<(std::ostream& out, Vector3 vector);
