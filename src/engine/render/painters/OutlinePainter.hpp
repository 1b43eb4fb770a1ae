#pragma once
#include "engine/render/painters/MeshPainter.hpp"

/// Draws lines around things, and hidden things as if what is before them let them through. Needs a current graphics
/// context whose framebuffer has a stencil.
class OutlinePainter {
public:
    /// `width`: pixels.
    void DrawLines(const DrawQueue& queue, float width, MeshPainter& meshes);
    /// To be called before `DrawLines`. `clear`: the shader for transparent things.
    void DrawSilhouettes(const DrawQueue& queue, float width, MeshPainter& meshes, MeshShader& clear);

private:
    MeshShader _shader{"outline.glsl"};
};
