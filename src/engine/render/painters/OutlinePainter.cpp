#include "engine/render/painters/OutlinePainter.hpp"
#include <epoxy/gl.h>

/// Each thing many times, shifted to all sides.
static std::vector<DrawQueue::Batch> Spread(std::vector<DrawQueue::Batch> batches, float width, Color tint = {})
{
    constexpr int directions = 8;
    for (auto& batch : batches) {
        std::vector<MeshInstance> shifted;
        for (MeshInstance instance : batch.instances) {
            instance.factor = instance.factor * tint;
            for (int i = 0; i < directions; ++i) {
                const float angle = float(i) * 360 / directions * degreesToRadians;
                instance.added.r = std::cos(angle) * width;
                instance.added.g = std::sin(angle) * width;
                shifted.push_back(instance);
            }
        }
        batch.instances = std::move(shifted);
    }
    return batches;
}

static std::vector<DrawQueue::Batch> BringNearer(std::vector<DrawQueue::Batch> batches, float metres)
{
    for (DrawQueue::Batch& batch : batches)
        for (MeshInstance& instance : batch.instances) instance.added = {0, 0, metres, 0};
    return batches;
}

void OutlinePainter::DrawLines(const DrawQueue& queue, float width, MeshPainter& meshes)
{
    if (queue.solid.empty()) return;
    glEnable(GL_STENCIL_TEST);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);

    // The things themselves are only marked, also where something hides them.
    glStencilFunc(GL_ALWAYS, 1, ~0u);
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    glDisable(GL_DEPTH_TEST);
    meshes.Draw(queue, _shader);

    glStencilFunc(GL_NOTEQUAL, 1, ~0u);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glEnable(GL_DEPTH_TEST);
    glEnable(GL_BLEND);
    meshes.Draw(Spread(queue.solid, width), _shader);
    glDisable(GL_BLEND);
    glDisable(GL_STENCIL_TEST);
}

void OutlinePainter::DrawSilhouettes(const DrawQueue& queue, float width, MeshPainter& meshes)
{
    constexpr float skin = 0.03f;    // metres; so near to what is seen, it is seen itself
    constexpr float leastGap = 0.6f; // metres; what is less far in front only brushes it
    constexpr int painted = 2;       // the mark by which each pixel gets its colour only once
    if (queue.solid.empty()) return;

    glEnable(GL_STENCIL_TEST);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    glStencilFunc(GL_NOTEQUAL, painted, ~0u);
    glDepthMask(GL_FALSE);

    // Where any part of it is seen, such as a tool before its head, it is not hidden.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    meshes.Draw(BringNearer(queue.solid, skin), _shader);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);

    glDepthFunc(GL_GREATER);
    glEnable(GL_BLEND);
    const std::vector<DrawQueue::Batch> hidden = BringNearer(queue.solid, leastGap);
    meshes.Draw(hidden, _shader);

    // A dark line around it tells it from things of its colour. None runs through it, also where only a part is hidden.
    constexpr Color dark{0.25f, 0.15f, 0.28f};
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    glDepthFunc(GL_ALWAYS);
    meshes.Draw(hidden, _shader);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glDepthFunc(GL_GREATER);
    meshes.Draw(Spread(hidden, width, dark), _shader);
    glDisable(GL_BLEND);
    glDepthMask(GL_TRUE);
    glDepthFunc(GL_LESS);
    glDisable(GL_STENCIL_TEST);
}
