#pragma once
#include "engine/math/Plane.hpp"
#include "engine/math/Vector2.hpp"
#include "engine/math/Vector3.hpp"
#include <span>
#include <vector>

class VectorUtilities {
public:
    static Vector3 GetRandomCircleXZ(); ///< a random point with y = 0, up to 1 metre from the origin
    static Vector3 GetRandomCircleXY();
    static Vector3 GetAroundCircleXZ(float angle, float radius); ///< `angle`: radians
    static Vector3 GetAroundCircleXY(float angle, float radius);
    /// Zero when there are no points.
    static Vector3 CenterOfVectors(std::span<const Vector3> points);
    static Vector3 NearestPointOnFiniteLine(Vector3 start, Vector3 end, Vector3 point);
    /// A point on the arc from `start` to `end`. `axis` leads from the centre of the circle to the middle between both
    /// points.
    static Vector3 ArcLerp(Vector3 start, Vector3 end, Vector3 axis, float share);
    /// All points, and between them others of a smooth curve, about `segmentSize` apart.
    static std::vector<Vector3> SmoothLine(std::span<const Vector3> points, float segmentSize);
    static std::vector<Vector3> GetCurvedPath(std::span<const Vector3> points, float segmentsSize = 0.1f)
    {
        return SmoothLine(points, segmentsSize);
    }

    /// These convert a point from the world to the space of an origin, and back.
    static Vector3 GetRelativePositionToOrigin(Vector3 originPosition, const Quaternion& originRotation, Vector3 world);
    static Vector3 GetWorldPositionToLocalOrigin(Vector3 originPosition, const Quaternion& originRotation,
                                                 Vector3 local);
    /// The space that is seen from `origin`, between 0.3 m and `distance` away. `viewRatio`: width divided by height.
    static Frustum CalculateFrustum(Vector3 origin, Vector3 direction, float fovRadians, float viewRatio,
                                    float distance);

    /// `input`: a direction as the player sees it, with x to his right and z away from him. Returns the same direction
    /// in the world, for a camera that looks along `cameraForward`.
    static Vector3 ApplyCameraRotation(Vector3 input, Vector3 cameraForward);
    /// Turns softly to the target, the shorter way round. Angles are degrees about each axis. The caller keeps
    /// `velocity` from call to call.
    static Vector3 SmoothDampEulerAngle(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime);

    /// A random number from `range.x` to `range.y`.
    static float GetRandomInsideRange(Vector2 range);
    static bool IsVectorHasNaN(Vector3 vector);
    static bool IsVectorHasNaN(Vector2 vector);
};
