#pragma once
#include "engine/render/painters/MeshPainter.hpp"

/// Draws lines around things. Needs a current graphics context whose framebuffer has a stencil.
class OutlinePainter {
public:
    /// `width`: pixels.
    void Draw(const DrawQueue& queue, float width, MeshPainter& meshes);

private:
    MeshShader _shader{"outline.glsl"};
};
