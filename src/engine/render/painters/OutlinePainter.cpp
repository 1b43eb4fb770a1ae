/*
 * Draws outlines in two passes over the same things. The first only marks their pixels in the
 * stencil, and the second draws shifted copies wherever there is no mark, which leaves a rim. The
 * marks stay afterwards, so the stencil must be cleared before other things get outlines.
 */
#include "engine/render/painters/OutlinePainter.hpp"
#include <epoxy/gl.h>

/// Each thing many times, shifted to all sides.
static std::vector<DrawQueue::Batch> Spread(std::vector<DrawQueue::Batch> batches, float width)
{
    constexpr int directions = 8;
    for (auto& batch : batches) {
        std::vector<MeshInstance> shifted;
        for (MeshInstance instance : batch.instances) {
            for (int i = 0; i < directions; ++i) {
                const float angle = float(i) * 360 / directions * degreesToRadians;
                // The shift travels in the colour: direction 1 is 45 degrees, so a width of 2
                // gives about 1.41 in red and green.
                instance.added.r = std::cos(angle) * width;
                instance.added.g = std::sin(angle) * width;
                shifted.push_back(instance);
            }
        }
        batch.instances = std::move(shifted);
    }
    return batches;
}

void OutlinePainter::Draw(const DrawQueue& queue, float width, MeshPainter& meshes)
{
    if (queue.solid.empty()) return;
    glEnable(GL_STENCIL_TEST);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);

    // The things themselves are only marked, also where something hides them.
    glStencilFunc(GL_ALWAYS, 1, ~0u);
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    glDisable(GL_DEPTH_TEST);
    meshes.Draw(queue, _shader);

    // Pixels of the rim get marked as well when they are drawn, so overlapping copies blend there
    // only once.
    glStencilFunc(GL_NOTEQUAL, 1, ~0u);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    meshes.Draw(Spread(queue.solid, width), _shader);
    glDisable(GL_BLEND);
    glDisable(GL_STENCIL_TEST);
}
