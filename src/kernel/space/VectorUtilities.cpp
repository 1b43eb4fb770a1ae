/*
 * Computes points, curves, directions and changes of space from plain vectors. The functions keep
 * no state of their own: angle smoothing leaves its velocity with the caller and takes the frame
 * time from Time. Smooth paths are built piece by piece between neighbouring points.
 */
#include "kernel/space/VectorUtilities.hpp"
#include "engine/math/Polyline.hpp"
#include "engine/math/Quaternion.hpp"
#include "engine/math/Random.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/Flat.hpp"
#include <numbers>
#include <numeric>

Vector3 VectorUtilities::GetRandomCircleXZ()
{
    const Vector2 point = Random::InsideCircle();
    return {point.x, 0, point.y};
}

Vector3 VectorUtilities::GetRandomCircleXY()
{
    const Vector2 point = Random::InsideCircle();
    return {point.x, point.y, 0};
}

Vector3 VectorUtilities::GetAroundCircleXZ(float angle, float radius)
{
    return {std::cos(angle) * radius, 0, std::sin(angle) * radius};
}

Vector3 VectorUtilities::GetAroundCircleXY(float angle, float radius)
{
    return {std::cos(angle) * radius, std::sin(angle) * radius, 0};
}

Vector3 VectorUtilities::CenterOfVectors(std::span<const Vector3> points)
{
    // Returns before a division by a count of zero.
    if (points.empty()) return {};
    return std::accumulate(points.begin(), points.end(), Vector3()) / float(points.size());
}

Vector3 VectorUtilities::NearestPointOnFiniteLine(Vector3 start, Vector3 end, Vector3 point)
{
    const Vector3 direction = (end - start).Normalized();
    // The clamp keeps the result between both ends: on a line from x = 0 to x = 10, a point at x =
    // 12 gives 10.
    return start + direction * std::clamp(Dot(point - start, direction), 0.f, Distance(start, end));
}

Vector3 VectorUtilities::ArcLerp(Vector3 start, Vector3 end, Vector3 axis, float share)
{
    const Vector3 center = (start + end) / 2 - axis;
    const Vector3 from = start - center, to = end - center;
    const Quaternion turn = Slerp({}, Quaternion::FromTo(from, to), share);
    // Direction and length are blended separately, since the two radii differ when axis is not
    // perpendicular to the line. From x = -1 to x = 1 with axis (0, 1, 0), the middle is at height
    // 0.41.
    return center + (turn * from).Normalized() * Lerp(from.Length(), to.Length(), share);
}

std::vector<Vector3> VectorUtilities::SmoothLine(std::span<const Vector3> points, float segmentSize)
{
    if (points.empty()) return {};
    std::vector<Vector3> line{points.front()};
    for (std::size_t i = 1; i < points.size(); ++i) {
        const Vector3 from = points[i - 1], to = points[i];
        // At either end of the path, the missing neighbour is replaced by the end point itself.
        const Vector3 before = i > 1 ? points[i - 2] : from, after = i + 1 < points.size() ? points[i + 1] : to;
        // Rounds down: a distance of 1 with segmentSize 0.3 gives 3 parts, so two curve points and
        // then the end. Less than two segments adds only the end.
        const int parts = int(Distance(from, to) / segmentSize);
        for (int part = 1; part < parts; ++part)
            line.push_back(CatmullRom(before, from, to, after, float(part) / float(parts)));
        line.push_back(to);
    }
    return line;
}

Vector3 VectorUtilities::ApplyCameraRotation(Vector3 input, Vector3 cameraForward)
{
    const Vector3 heading = Flat(cameraForward);
    // A camera looking straight up or down has no heading, so the input stays unturned.
    return heading.SquaredLength() > 0 ? Quaternion::Look(heading) * input : input;
}

Vector3 VectorUtilities::SmoothDampEulerAngle(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime)
{
    // From 350 to 10 the nearest target is 370, so the angle rises by 20 instead of falling by
    // 340, and may pass 360.
    const Vector3 nearest{current.x + DeltaAngle(current.x, target.x), current.y + DeltaAngle(current.y, target.y),
                          current.z + DeltaAngle(current.z, target.z)};
    return SmoothDamp(current, nearest, velocity, smoothTime, Time::Delta());
}

float VectorUtilities::GetRandomInsideRange(Vector2 range) { return Random::Range(range.x, range.y); }

bool VectorUtilities::IsVectorHasNaN(Vector3 vector)
{
    return std::isnan(vector.x) || std::isnan(vector.y) || std::isnan(vector.z);
}
bool VectorUtilities::IsVectorHasNaN(Vector2 vector) { return std::isnan(vector.x) || std::isnan(vector.y); }

// ---- Seen from a place

Vector3 VectorUtilities::GetRelativePositionToOrigin(Vector3 originPosition, const Quaternion& originRotation,
                                                     Vector3 world)
{
    return originRotation.Inverse() * (world - originPosition);
}

Vector3 VectorUtilities::GetWorldPositionToLocalOrigin(Vector3 originPosition, const Quaternion& originRotation,
                                                       Vector3 local)
{
    return originPosition + originRotation * local;
}

Frustum VectorUtilities::CalculateFrustum(Vector3 origin, Vector3 direction, float fovRadians, float viewRatio,
                                          float distance)
{
    constexpr float nearest = 0.3f;
    // The inverse pose brings world points into the camera's space, which must happen before the
    // projection.
    const Matrix4 view = Matrix4::Pose(origin, Quaternion::Look(direction)).Inverse();
    return Frustum(Matrix4::Perspective(fovRadians * 180 / std::numbers::pi_v<float>, viewRatio, nearest, distance) *
                   view);
}
