#include "engine/render/painters/ShadowPainter.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/painters/MeshPainter.hpp"
#include <epoxy/gl.h>

/// Where the camera's middle meets the ground, or a place before the camera when it looks too flat.
static Vector3 FindMiddle(const Camera& camera)
{
    const Vector3 eye = camera.Owner().GetPosition(), forward = camera.Owner().Forward();
    const float farthest = 2 * camera.shadowRadius;
    const float toGround = forward.y < 0 ? -eye.y / forward.y : farthest;
    const Vector3 ahead = Vector3{forward.x, 0, forward.z}.Normalized();
    return eye + forward * std::clamp(toGround, 0.0f, farthest) + ahead * (camera.shadowRadius * 0.12f);
}

Matrix4 ShadowPainter::GetWorldToClip(const Camera& camera, Vector3 toSun)
{
    constexpr float depth = 60; // metres before and behind the middle
    const float radius = camera.shadowRadius, texel = 2 * radius / size;
    const Matrix4 turn = Matrix4::Pose({}, Quaternion::Look(-toSun).Inverse());
    const Vector3 middle = turn.TransformPoint(FindMiddle(camera));
    const float x = std::floor(middle.x / texel) * texel, y = std::floor(middle.y / texel) * texel; // or edges crawl
    return Matrix4::Orthographic(x - radius, x + radius, y - radius, y + radius, middle.z - depth, middle.z + depth) *
           turn;
}

void ShadowPainter::Draw(const DrawQueue& queue, MeshPainter& meshes)
{
    _target.Bind();
    glEnable(GL_DEPTH_TEST);
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(1.5f, 2);
    meshes.LoadJoints(queue);
    meshes.Draw(queue.solid, _rigid, _jointed);
    glDisable(GL_POLYGON_OFFSET_FILL);
    _map.Bind(unit);
}
