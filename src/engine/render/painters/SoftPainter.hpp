#pragma once
#include "engine/render/DrawQueue.hpp"
#include "engine/render/gpu/Shader.hpp"

/// Draws all puffs and ribbons of a queue with one call. Needs a current graphics context.
class SoftPainter {
public:
    SoftPainter();
    ~SoftPainter();
    SoftPainter(const SoftPainter&) = delete;
    SoftPainter& operator=(const SoftPainter&) = delete;
    void Draw(const std::vector<DrawQueue::SoftVertex>& quads);

private:
    unsigned _layout = 0, _vertices = 0, _indices = 0;
    std::size_t _indexedQuads = 0;
    Shader _shader{"soft.glsl"};
};
