#pragma once
#include "engine/canvas/drawing/Quad.hpp"
#include <span>

/// Holds the quads of one canvas in the memory of the graphics card.
class CanvasBuffer {
public:
    CanvasBuffer();
    ~CanvasBuffer();
    CanvasBuffer(const CanvasBuffer&) = delete;
    CanvasBuffer& operator=(const CanvasBuffer&) = delete;

    void Load(std::span<const Quad> quads);
    void Draw(std::size_t first, std::size_t count) const;

private:
    unsigned _layout = 0, _buffer = 0;
};
