/*
 * Finds where a camera looks and whether points or boxes are in its view, using its pose, frustum
 * or viewport projection.
 */
#include "kernel/space/CameraExtensions.hpp"
#include "engine/render/Camera.hpp"
#include "kernel/space/Flat.hpp"
#include "kernel/space/VectorUtilities.hpp"

DESCRIBE(CameraExtensions::CameraRange) { FIELDS(up, down, left, right); }

Vector3 CameraExtensions::ApplyCameraRotation(const Camera& camera, Vector3 input)
{
    return VectorUtilities::ApplyCameraRotation(input, camera.Owner().Forward());
}

Vector3 CameraExtensions::GetCameraCenterFloorPoint(const Camera& camera, float floorHeight, float forwardOffset)
{
    const Vector3 position = camera.Owner().GetPosition(), forward = camera.Owner().Forward();
    // The camera's line of sight never meets the floor.
    if (std::abs(forward.y) < 1e-5f) return {position.x, floorHeight, position.z};
    // Follows the line of sight until its height is floorHeight: from height 10 with forward.y at
    // -0.5 and the floor at 0, that is 20 metres.
    const Vector3 point = position + forward * ((floorHeight - position.y) / forward.y);
    return point + Flat(forward).Normalized() * std::max(forwardOffset, 0.f);
}

bool CameraExtensions::IsInFrustum(Vector3 point, const Camera* camera)
{
    return camera && camera->GetFrustum().Contains(point);
}

bool CameraExtensions::IsBoundsInCameraView(const Bounds& bounds, const Camera* camera)
{
    return camera && camera->GetFrustum().Intersects(bounds);
}

bool CameraExtensions::IsVectorInCameraViewRange(Vector3 point, const Camera* camera, const CameraRange& range)
{
    if (!camera) return false;
    const Vector3 seen = camera->WorldToViewport(point);
    // The z test rejects points behind the camera, whose x and y could still look valid. With left
    // 0.1 and right 0.2, x must lie between 0.1 and 0.8, edges excluded.
    return seen.z > 0 && seen.x > range.left && seen.x < 1 - range.right && seen.y > range.down &&
           seen.y < 1 - range.up;
}
