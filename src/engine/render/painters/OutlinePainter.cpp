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

static std::vector<DrawQueue::Batch> PushBack(std::vector<DrawQueue::Batch> batches, float metres)
{
    for (DrawQueue::Batch& batch : batches)
        for (MeshInstance& instance : batch.instances) instance.added = {0, 0, -metres, 0};
    return batches;
}

/// What things throw, such as confetti, is in the queue without any opacity. Hidden, it would cut holes into them.
static std::vector<DrawQueue::Batch> LeaveOutThrown(std::vector<DrawQueue::Batch> batches)
{
    for (DrawQueue::Batch& batch : batches)
        std::erase_if(batch.instances, [](const MeshInstance& instance) { return instance.factor.a == 0; });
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

void OutlinePainter::DrawSilhouettes(const DrawQueue& queue, float width, MeshPainter& meshes, MeshShader& clear)
{
    constexpr int hidden = 1, seen = 2; // marks of pixels
    constexpr float depth = 5;          // metres; no two parts of it are so far apart
    constexpr Color dark{0.25f, 0.15f, 0.28f};
    if (queue.solid.empty()) return;
    glEnable(GL_STENCIL_TEST);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);

    // Where it is seen, it stays as it is. An outline's shader may reckon its depth a little otherwise.
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
    glStencilFunc(GL_ALWAYS, seen, ~0u);
    glDepthFunc(GL_LEQUAL);
    meshes.Draw(queue, clear);

    // Elsewhere, what hides it makes room for it.
    const std::vector<DrawQueue::Batch> things = LeaveOutThrown(queue.solid);
    glStencilFunc(GL_GREATER, hidden, ~0u); // only where there is no mark
    glDepthFunc(GL_ALWAYS);
    meshes.Draw(PushBack(things, depth), _shader);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);

    // `DrawLines` leaves out what is hidden of the line around it.
    glDepthFunc(GL_GREATER);
    glEnable(GL_BLEND);
    meshes.Draw(Spread(things, width, dark), _shader);
    glDisable(GL_BLEND);

    glStencilFunc(GL_EQUAL, hidden, ~0u);
    glDepthFunc(GL_LESS);
    meshes.DrawClear(things, clear);
    glDisable(GL_STENCIL_TEST);
}
