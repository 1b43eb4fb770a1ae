#pragma once
#include <cmath>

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
        return length > 1e-5f ? *this / length : Vector2{};
    }
};

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
constexpr Vector2 Lerp(Vector2 from, Vector2 to, float share) { return from + (to - from) * share; }
