/*
 * Does the arithmetic for points and directions in a plane. The compound operators are built on
 * the plain ones, and lengths rest on `SquaredLength`, which needs no root. `Normalized` treats a
 * tiny vector as zero, and `Clamped` builds on it.
 */
#pragma once
#include "engine/math/Interpolation.hpp"
#include <iosfwd>

struct Vector2 {
    float x = 0, y = 0;

    constexpr bool operator==(const Vector2&) const = default;
    constexpr Vector2 operator+(Vector2 other) const { return {x + other.x, y + other.y}; }
    constexpr Vector2 operator-(Vector2 other) const { return {x - other.x, y - other.y}; }
    constexpr Vector2 operator*(Vector2 other) const { return {x * other.x, y * other.y}; }
    constexpr Vector2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vector2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    constexpr Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    constexpr Vector2& operator*=(float factor) { return *this = *this * factor; }

    constexpr float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
    /// Length 1 in the same direction; zero stays zero.
    Vector2 Normalized() const
    {
        const float length = Length();
        // This near to zero the division would only magnify rounding errors, or divide by zero.
        // (3, 4) has length 5 and gives (0.6, 0.8).
        return length > 1e-5f ? *this / length : Vector2{};
    }
    /// The same direction, at most this long.
    Vector2 Clamped(float maxLength) const
    {
        // Comparing squares spares the root for short vectors. With a limit of 2, (3, 4) has 25 >
        // 4 and becomes (1.2, 1.6).
        return SquaredLength() > maxLength * maxLength ? Normalized() * maxLength : *this;
    }
};

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
constexpr Vector2 Lerp(Vector2 from, Vector2 to, float share) { return from + (to - from) * share; }

inline Vector2 SmoothDamp(Vector2 current, Vector2 target, Vector2& velocity, float smoothTime, float deltaTime)
{
    // Each axis is damped by itself, with its own part of the `velocity` that the caller keeps
    // between calls.
    return {SmoothDamp(current.x, target.x, velocity.x, smoothTime, deltaTime),
            SmoothDamp(current.y, target.y, velocity.y, smoothTime, deltaTime)};
}

/// Writes "(1, 2.5)": failed tests show it so.
std::ostream& operator<<(std::ostream& out, Vector2 vector);
