/*
 * Loads all quads of a frame into one buffer and blends them over the picture with one call. The
 * vertices come in fours, and the indices that turn each four into two triangles are kept from
 * call to call.
 */
#include "engine/render/painters/SoftPainter.hpp"
#include <epoxy/gl.h>

SoftPainter::SoftPainter()
{
    glGenVertexArrays(1, &_layout);
    glBindVertexArray(_layout);
    glGenBuffers(1, &_vertices);
    glGenBuffers(1, &_indices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    // The layout remembers this binding, so `Draw` gets the indices by binding the layout alone.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    const auto add = [](int place, int size, std::size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, size, GL_FLOAT, GL_FALSE, sizeof(DrawQueue::SoftVertex),
                              reinterpret_cast<void*>(offset));
    };
    add(0, 3, offsetof(DrawQueue::SoftVertex, position));
    // Reads three floats from `x` on, so the two fields after it must follow without a gap.
    add(1, 3, offsetof(DrawQueue::SoftVertex, x));
    add(2, 4, offsetof(DrawQueue::SoftVertex, color));
}

SoftPainter::~SoftPainter()
{
    glDeleteVertexArrays(1, &_layout);
    glDeleteBuffers(1, &_vertices);
    glDeleteBuffers(1, &_indices);
}

void SoftPainter::Draw(const std::vector<DrawQueue::SoftVertex>& quads)
{
    if (quads.empty()) return;
    const std::size_t count = quads.size() / 4;
    glBindVertexArray(_layout);
    // The pattern is the same for any quads, so fewer use its beginning. The second quad has 4, 5,
    // 6 and 4, 5 + 1, 7.
    if (count > _indexedQuads) {
        _indexedQuads = count;
        std::vector<std::uint32_t> indices;
        for (std::uint32_t corner = 0; corner < quads.size(); corner += 4)
            for (const std::uint32_t step : {0, 1, 2, 0, 2, 3}) indices.push_back(corner + step);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof indices[0]), indices.data(),
                     GL_STATIC_DRAW);
    }
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(quads.size() * sizeof quads[0]), quads.data(), GL_STREAM_DRAW);

    glEnable(GL_BLEND);
    // The colour is added in full, and alpha only says how much of the background it hides: with
    // 0, it purely adds light.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glDepthMask(GL_FALSE);
    glDisable(GL_CULL_FACE);
    _shader.Use();
    glDrawElements(GL_TRIANGLES, GLsizei(count * 6), GL_UNSIGNED_INT, nullptr);
    glEnable(GL_CULL_FACE);
    // Must be on again, or the next `glClear` would leave the depth as it is.
    glDepthMask(GL_TRUE);
    glDisable(GL_BLEND);
}
