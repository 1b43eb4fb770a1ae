#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Describe.hpp"

class Camera;

/// What a camera sees, and where it looks. Without a camera, nothing is in view.
class CameraExtensions {
public:
    /// Turns a direction as the player sees it (z: away from him) into a direction in the world.
    static Vector3 ApplyCameraRotation(const Camera& camera, Vector3 input);
    /// Where the middle of the picture meets the floor, moved on by `forwardOffset` along the camera's heading.
    static Vector3 GetCameraCenterFloorPoint(const Camera& camera, float floorHeight, float forwardOffset = 0);

    static bool IsInFrustum(Vector3 point, const Camera* camera);
    static bool IsBoundsInCameraView(const Bounds& bounds, const Camera* camera);

    /// Margins of the picture, as shares of it.
    struct CameraRange {
        float up = 0, down = 0, left = 0, right = 0;
        DESCRIBED(CameraRange);
    };
    /// Whether the point lies within the picture without its margins.
    static bool IsVectorInCameraViewRange(Vector3 point, const Camera* camera, const CameraRange& range);
};
