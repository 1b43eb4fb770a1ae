#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Describe.hpp"

class Camera;

/// What a camera sees, and where it looks. Without a camera, nothing is in view.
class CameraExtensions {
public:
    /// `input`: a direction as the player sees it, with x to his right and z away from him. Returns the same direction
    /// in the world.
    static Vector3 ApplyCameraRotation(const Camera& camera, Vector3 input);
    /// The point of the floor that is in the middle of the picture. `forwardOffset`: metres by which the point lies
    /// further away from the camera.
    static Vector3 GetCameraCenterFloorPoint(const Camera& camera, float floorHeight, float forwardOffset = 0);

    static bool IsInFrustum(Vector3 point, const Camera* camera);
    static bool IsBoundsInCameraView(const Bounds& bounds, const Camera* camera);

    /// How wide a strip along each edge of the picture is, as a share of the picture's width or height.
    struct CameraRange {
        float up = 0, down = 0, left = 0, right = 0;
        DESCRIBED(CameraRange);
    };
    /// Whether the point is in the picture, and in none of the strips along its edges.
    static bool IsVectorInCameraViewRange(Vector3 point, const Camera* camera, const CameraRange& range);
};
