/*
 * Converts points between the world, the eye and a camera's picture, and keeps the engine's shared
 * list of enabled cameras. View and projection are computed afresh on each call from the object's
 * pose and the picture's size, so nothing has to be refreshed after a move or a change of target.
 * The conversions build on each other: `WorldToScreen` scales the result of `WorldToViewport`, and
 * `ScreenToRay` aims at a point from `ScreenToWorld`.
 */
#include "engine/render/Camera.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/render/RenderTexture.hpp"

DESCRIBE(Camera) { FIELDS(fieldOfView, nearPlane, farPlane, layers, hazeStart, hazeDensity, shadowRadius, _target); }

namespace {
struct LiveCameras {
    std::vector<Ref<Camera>> inOrder;
};
}

void Camera::OnEnabled() { Engine::Get().Shared<LiveCameras>().inOrder.push_back(this); }
void Camera::OnDisabled() { std::erase(Engine::Get().Shared<LiveCameras>().inOrder, this); }
const std::vector<Ref<Camera>>& Camera::GetLive() { return Engine::Get().Shared<LiveCameras>().inOrder; }

// Searches from the newest camera back and skips those with a target, so switching one off hands
// the screen to the one enabled before it.
Camera* Camera::Main()
{
    const auto& cameras = GetLive();
    const auto drawsScreen = [](const Ref<Camera>& camera) { return !camera->_target; };
    const auto found = std::find_if(cameras.rbegin(), cameras.rend(), drawsScreen);
    return found == cameras.rend() ? nullptr : found->Get();
}

void Camera::SetTarget(RenderTexture* target) { _target = target; }

Vector2 Camera::GetPictureSize() const
{
    return _target ? Vector2{float(_target->width), float(_target->height)} : Screen::Size();
}

Matrix4 Camera::GetView() const { return Matrix4::Pose(Owner().GetPosition(), Owner().GetRotation()).Inverse(); }

Matrix4 Camera::GetProjection() const
{
    constexpr float gainWhenUpright = 1.35f; // a narrow picture would show too little at its sides
    const Vector2 size = GetPictureSize();
    float degrees = fieldOfView;
    // With 34 degrees, the tangent of half the angle grows from 0.306 to 0.413, which makes about
    // 44.9 degrees.
    if (size.y > size.x)
        degrees = 2 * std::atan(std::tan(fieldOfView * degreesToRadians / 2) * gainWhenUpright) * radiansToDegrees;
    return Matrix4::Perspective(degrees, size.x / size.y, nearPlane, farPlane);
}

Vector3 Camera::WorldToViewport(Vector3 point) const
{
    const Vector3 seen = GetView().TransformPoint(point);
    const Matrix4 projection = GetProjection();
    // Keeps the division finite in the plane of the eye. Behind the eye the depth is negative and
    // mirrors x and y, so callers must look at the returned z, which stays unchanged.
    const float depth = std::abs(seen.z) < 1e-6f ? 1e-6f : seen.z;
    return {projection.At(0, 0) * seen.x / depth / 2 + 0.5f, projection.At(1, 1) * seen.y / depth / 2 + 0.5f, seen.z};
}

Vector3 Camera::WorldToScreen(Vector3 point) const
{
    const Vector2 size = GetPictureSize();
    return WorldToViewport(point) * Vector3{size.x, size.y, 1};
}

Vector3 Camera::ScreenToWorld(Vector3 pixel) const
{
    const Vector2 size = GetPictureSize();
    const Matrix4 projection = GetProjection();
    // `pixel.z` is the depth along the forward axis, not the distance from the eye; the middle of
    // the picture gives x = y = 0.
    const Vector3 seen{(pixel.x / size.x * 2 - 1) * pixel.z / projection.At(0, 0),
                       (pixel.y / size.y * 2 - 1) * pixel.z / projection.At(1, 1), pixel.z};
    return Owner().GetPosition() + Owner().GetRotation() * seen;
}

Ray Camera::ScreenToRay(Vector2 pixel) const
{
    const Vector3 eye = Owner().GetPosition();
    return {eye, (ScreenToWorld({pixel.x, pixel.y, 1}) - eye).Normalized()};
}
