/*
 * Builds rotations from angles, axes and directions, reads angles back and blends between
 * rotations. A quaternion and its negative mean the same rotation, so comparing and blending have
 * to allow for the sign. The formulas expect length 1, which several functions restore at their
 * end.
 */
#include "engine/math/Quaternion.hpp"

Quaternion Quaternion::Normalized() const
{
    const float length = std::sqrt(Dot(*this, *this));
    return length > 1e-10f ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion{};
}

Quaternion Quaternion::Euler(Vector3 degrees)
{
    return AngleAxis(degrees.y, Vector3::up) * AngleAxis(degrees.x, Vector3::right) *
           AngleAxis(degrees.z, Vector3::forward);
}

Vector3 Quaternion::ToEuler() const
{
    const float sineOfPitch = 2 * (w * x - y * z);
    // This also keeps a sine that rounding pushed above 1 away from `asin`, which would give NaN.
    if (std::abs(sineOfPitch) > 0.99999f) { // looks straight up or down: yaw and roll are one turn, given as yaw
        const float yaw = 2 * std::atan2(y, w) * radiansToDegrees;
        return {std::copysign(90.0f, sineOfPitch), Repeat(yaw, 360), 0};
    }
    const Vector3 angles{std::asin(sineOfPitch), std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y)),
                         std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z))};
    return {Repeat(angles.x * radiansToDegrees, 360), Repeat(angles.y * radiansToDegrees, 360),
            Repeat(angles.z * radiansToDegrees, 360)};
}

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis)
{
    // Multiplying a vector applies the quaternion's angle twice, so it stores half: 90 degrees
    // give w = cos 45, about 0.71.
    const float half = degrees * degreesToRadians / 2;
    const Vector3 scaled = axis.Normalized() * std::sin(half);
    return {scaled.x, scaled.y, scaled.z, std::cos(half)};
}

Quaternion Quaternion::Look(Vector3 forward, Vector3 up)
{
    const Vector3 z = forward.Normalized();
    if (z == Vector3::zero) return {};
    Vector3 x = Cross(up, z).Normalized();
    // `up` runs parallel to `forward` here and gives no sideways direction, so another axis that
    // isn't parallel takes its place.
    if (x == Vector3::zero) x = Cross(std::abs(z.y) > 0.5f ? Vector3::forward : Vector3::up, z).Normalized();
    const Vector3 y = Cross(z, x);

    // x, y and z are the columns of a rotation matrix. Each case below takes the root for a
    // component that is surely not near 0, because the other three are divided by it.
    const float trace = x.x + y.y + z.z;
    if (trace > 0) {
        const float s = std::sqrt(trace + 1) * 2;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
    }
    if (x.x > y.y && x.x > z.z) {
        const float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
        return {s / 4, (x.y + y.x) / s, (z.x + x.z) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        const float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
        return {(x.y + y.x) / s, s / 4, (y.z + z.y) / s, (z.x - x.z) / s};
    }
    const float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    return {(z.x + x.z) / s, (y.z + z.y) / s, s / 4, (x.y - y.x) / s};
}

Quaternion Quaternion::FromTo(Vector3 from, Vector3 to)
{
    const Vector3 a = from.Normalized(), b = to.Normalized();
    const float cosine = Dot(a, b);
    // For opposite directions the cross product vanishes, and a half turn about any axis at right
    // angles to `a` will do.
    if (cosine < -0.99999f) {
        Vector3 axis = Cross(Vector3::right, a);
        if (axis.SquaredLength() < 1e-4f) axis = Cross(Vector3::up, a);
        return AngleAxis(180, axis);
    }
    const Vector3 axis = Cross(a, b);
    // Sine and 1 + cosine stand in the ratio of sine and cosine of half the angle. At 90 degrees
    // that is 1 to 1, which normalizes to 0.71 each.
    return Quaternion{axis.x, axis.y, axis.z, 1 + cosine}.Normalized();
}

float Angle(const Quaternion& a, const Quaternion& b)
{
    const float cosine = std::min(std::abs(Dot(a, b)), 1.0f);
    // So close to 1, rounding errors would show up as an angle. Turns below about 0.16 degrees
    // count as 0.
    return cosine > 0.999999f ? 0 : 2 * std::acos(cosine) * radiansToDegrees;
}

Quaternion Slerp(const Quaternion& from, const Quaternion& to, float share)
{
    return SlerpUnclamped(from, to, Clamp01(share));
}

Quaternion SlerpUnclamped(const Quaternion& from, const Quaternion& to, float share)
{
    float cosine = Dot(from, to);
    const float sign = cosine < 0 ? -1.0f : 1.0f;
    cosine *= sign;
    float a = 1 - share, b = share;
    // For nearly equal rotations sin(angle) comes close to 0, so the plain linear shares are used
    // instead.
    if (cosine < 0.9995f) {
        const float angle = std::acos(cosine);
        a = std::sin(a * angle) / std::sin(angle);
        b = std::sin(b * angle) / std::sin(angle);
    }
    // Flips `to` when needed, so that the blend takes the shorter way.
    b *= sign;
    return Quaternion{from.x * a + to.x * b, from.y * a + to.y * b, from.z * a + to.z * b, from.w * a + to.w * b}
        .Normalized();
}

Quaternion RotateTowards(const Quaternion& from, const Quaternion& to, float maxDegrees)
{
    const float angle = Angle(from, to);
    // With 90 degrees to go and 30 allowed, the share is 1 / 3. An angle of 0 returns `to` before
    // the division, as long as `maxDegrees` isn't negative.
    return angle <= maxDegrees ? to : Slerp(from, to, maxDegrees / angle);
}
