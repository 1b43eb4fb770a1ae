#pragma once
#include "engine/render/gpu/Framebuffer.hpp"
#include "engine/render/painters/MeshPainter.hpp"

class SandPainter;

/// Draws the shadow map: the scene as the sun sees it. From it, all shaders know what lies in the shadow. Needs a
/// current graphics context.
class ShadowPainter {
public:
    static constexpr int size = 2048; ///< pixels

    /// Lets things within the radius throw shadows in this frame. Returns the matrix from the world to the sun's view.
    static Matrix4 Aim(FrameValues& frame, Vector3 middle, float radius);
    void Draw(const DrawQueue& queue, FrameValues frame, MeshPainter& meshes, SandPainter* sand = nullptr);

private:
    Texture _map{size, size, Texture::Format::Depth};
    Framebuffer _target{_map};
    MeshShader _shader{"shadow.glsl"};
};
