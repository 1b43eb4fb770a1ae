/*
 * `Aim` fits the sun's view around a point and stores in the frame what shaders need to look up
 * shadows. `Draw` then renders a queue made with the returned matrix into the depth map. It leaves
 * its own target bound and the sun's matrix in the shared frame values, so the caller must set
 * both again.
 */
#include "engine/render/painters/ShadowPainter.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include "engine/render/painters/SandPainter.hpp"
#include <epoxy/gl.h>

Matrix4 ShadowPainter::Aim(FrameValues& frame, Vector3 middle, float radius)
{
    constexpr float depth = 60; // metres before and behind the middle
    const float texel = 2 * radius / size;
    const Matrix4 turn = Matrix4::Pose({}, Quaternion::Look(-frame.toSun).Inverse());
    middle = turn.TransformPoint(middle);
    // Moves in whole texels: with a texel of 0.02, 1.234 becomes 1.22.
    const float x = std::floor(middle.x / texel) * texel, y = std::floor(middle.y / texel) * texel; // or edges crawl
    const Matrix4 worldToSun =
        Matrix4::Orthographic(x - radius, x + radius, y - radius, y + radius, middle.z - depth, middle.z + depth) *
        turn;
    frame.worldToShadow = Matrix4::Pose({0.5f, 0.5f, 0.5f}, {}, {0.5f, 0.5f, 0.5f}) * worldToSun;
    frame.shadowTexel = 1.0f / size;
    return worldToSun;
}

void ShadowPainter::Draw(const DrawQueue& queue, FrameValues frame, MeshPainter& meshes, SandPainter* sand)
{
    frame.worldToClip = queue.GetView().worldToClip;
    meshes.SetFrame(frame);
    _target.Bind();
    glClear(GL_DEPTH_BUFFER_BIT);
    glEnable(GL_POLYGON_OFFSET_FILL);
    // Pushes the depths back a little, or lit surfaces would shadow themselves.
    glPolygonOffset(1.5f, 2);
    meshes.Draw(queue, _shader);
    if (sand) sand->Draw(queue, meshes);
    glDisable(GL_POLYGON_OFFSET_FILL);
    _map.Bind(TextureUnits::ShadowMap);
}
