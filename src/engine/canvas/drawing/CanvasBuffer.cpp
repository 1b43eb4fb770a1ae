/*
 * Draws runs of quads by instancing: each `Quad` is one instance of a strip with four corners. The
 * constructor switches on the attributes, Load replaces the content of the buffer, and Draw points
 * the attributes at the first wanted quad. All of it needs a current OpenGL context.
 */
#include "engine/canvas/drawing/CanvasBuffer.hpp"
#include <cstddef>
#include <epoxy/gl.h>

namespace {
// One attribute of the shader. It may read past the field it starts at: `xAxis` holds two floats
// but four are read, so the order of the fields in `Quad` matters.
struct QuadValue {
    int count;
    GLenum type;
    std::size_t offset;
};
/// In the order of their locations in the shader.
constexpr QuadValue quadValues[] = {{4, GL_FLOAT, offsetof(Quad, xAxis)},
                                    {4, GL_FLOAT, offsetof(Quad, center)},
                                    {4, GL_FLOAT, offsetof(Quad, shape)},
                                    {4, GL_FLOAT, offsetof(Quad, clipCenter)},
                                    {2, GL_FLOAT, offsetof(Quad, clipFade)},
                                    {4, GL_UNSIGNED_BYTE, offsetof(Quad, upperColor)},
                                    {4, GL_UNSIGNED_BYTE, offsetof(Quad, lowerColor)},
                                    {4, GL_FLOAT, offsetof(Quad, kind)}};
}

CanvasBuffer::CanvasBuffer()
{
    glGenVertexArrays(1, &_layout);
    glGenBuffers(1, &_buffer);
    glBindVertexArray(_layout);
    for (unsigned location = 0; location < std::size(quadValues); ++location) {
        glEnableVertexAttribArray(location);
        // Moves on once per quad instead of once per corner.
        glVertexAttribDivisor(location, 1);
    }
}

CanvasBuffer::~CanvasBuffer()
{
    glDeleteBuffers(1, &_buffer);
    glDeleteVertexArrays(1, &_layout);
}

void CanvasBuffer::Load(std::span<const Quad> quads)
{
    glBindBuffer(GL_ARRAY_BUFFER, _buffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(quads.size_bytes()), quads.data(), GL_DYNAMIC_DRAW);
}

void CanvasBuffer::Draw(std::size_t first, std::size_t count) const
{
    glBindVertexArray(_layout);
    glBindBuffer(GL_ARRAY_BUFFER, _buffer);
    for (unsigned location = 0; location < std::size(quadValues); ++location) {
        const QuadValue& value = quadValues[location];
        // The run begins here because glDrawArraysInstanced has no parameter for a first instance.
        const std::size_t offset = first * sizeof(Quad) + value.offset;
        // GL_TRUE maps colour bytes from 0..255 to 0..1; it has no effect on floats.
        glVertexAttribPointer(location, value.count, value.type, GL_TRUE, sizeof(Quad),
                              reinterpret_cast<const void*>(offset));
    }
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, GLsizei(count));
}
