#pragma once
#include <algorithm>
#include <cmath>
#include <numbers>

inline constexpr float degreesToRadians = std::numbers::pi_v<float> / 180;
inline constexpr float radiansToDegrees = 180 / std::numbers::pi_v<float>;

constexpr float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }
constexpr float Lerp(float from, float to, float share) { return from + (to - from) * share; }
/// Which share of the way from `from` to `to` the value has gone, between 0 and 1.
constexpr float InverseLerp(float from, float to, float value)
{
    return from == to ? 0.0f : Clamp01((value - from) / (to - from));
}

constexpr float MoveTowards(float from, float to, float maxStep)
{
    return from < to ? std::min(from + maxStep, to) : std::max(from - maxStep, to);
}

/// Value wrapped into 0 (included) to length (excluded).
inline float Repeat(float value, float length) { return value - std::floor(value / length) * length; }

/// Shortest turn from one angle to another, in degrees: -180 (excluded) to 180.
inline float DeltaAngle(float from, float to)
{
    const float turn = Repeat(to - from, 360);
    return turn > 180 ? turn - 360 : turn;
}
inline float LerpAngle(float from, float to, float share) { return from + DeltaAngle(from, to) * share; }
inline float MoveTowardsAngle(float from, float to, float maxStep)
{
    const float turn = DeltaAngle(from, to);
    return std::abs(turn) <= maxStep ? to : from + std::copysign(maxStep, turn);
}

/// Critically damped spring: reaches the target in about `smoothTime` seconds without overshooting. The caller keeps
/// `velocity` from one call to the next.
inline float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime,
                        float maxSpeed = INFINITY)
{
    if (deltaTime <= 0) return current;
    smoothTime = std::max(0.0001f, smoothTime);
    const float omega = 2 / smoothTime;
    const float x = omega * deltaTime;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float maxChange = maxSpeed * smoothTime;
    const float change = std::clamp(current - target, -maxChange, maxChange);
    const float step = (velocity + omega * change) * deltaTime;
    velocity = (velocity - omega * step) * decay;
    const float next = current - change + (change + step) * decay;
    const bool overshot = (target - current > 0) == (next > target);
    if (!overshot) return next;
    velocity = 0;
    return target;
}
