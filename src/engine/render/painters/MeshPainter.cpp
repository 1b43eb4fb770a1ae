/*
 * Draws batches of meshes, with the poses and colours of all their copies in one instance buffer
 * and the joints in a texture. `Draw` for a queue loads the joints first, and the calls for single
 * batches rely on what was loaded last. The frame values lie in a uniform buffer that other
 * painters' shaders share, so they hold until the next `SetFrame`.
 */
#include "engine/render/painters/MeshPainter.hpp"
#include "engine/render/gpu/TextureUnits.hpp"
#include <epoxy/gl.h>

MeshPainter::MeshPainter()
{
    glGenBuffers(1, &_frame);
    glGenBuffers(1, &_instances);
    // The buffer stays at this binding point, so `SetFrame` only has to refill it.
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, _frame);
}

MeshPainter::~MeshPainter()
{
    glDeleteBuffers(1, &_frame);
    glDeleteBuffers(1, &_instances);
}

void MeshPainter::SetFrame(const FrameValues& values)
{
    glBindBuffer(GL_UNIFORM_BUFFER, _frame);
    glBufferData(GL_UNIFORM_BUFFER, sizeof values, &values, GL_STREAM_DRAW);
}

void MeshPainter::Draw(const DrawQueue& queue, MeshShader& shader)
{
    LoadJoints(queue.joints);
    Draw(queue.solid, shader);
    if (!queue.resting) return;
    shader.rigid.Use();
    // The vertices of resting things are already in world space, so no pose is needed.
    Draw(*queue.resting, {});
}

void MeshPainter::LoadJoints(const std::vector<PoseRows>& joints)
{
    constexpr int jointsInLine = 256, texelsOfJoint = 3;
    // Rounds up: 300 joints need (300 + 255) / 256 = 2 lines.
    const int lines = int(joints.size() + jointsInLine - 1) / jointsInLine;
    if (lines == 0) return;
    if (lines > _joints.GetHeight()) _joints = Texture(jointsInLine * texelsOfJoint, lines, Texture::Format::Numbers);
    std::vector<PoseRows> wholeLines = joints;
    // `Write` takes whole lines, so the data must reach to their end: 300 joints are padded to
    // 512.
    wholeLines.resize(std::size_t(lines) * jointsInLine);
    _joints.Write(0, 0, _joints.GetWidth(), lines, wholeLines.data());
    _joints.Bind(TextureUnits::Joints);
}

void MeshPainter::Draw(const std::vector<DrawQueue::Batch>& batches, MeshShader& shader)
{
    std::vector<MeshInstance> instances;
    for (const auto& batch : batches) instances.insert(instances.end(), batch.instances.begin(), batch.instances.end());
    LoadInstances(instances);

    std::size_t first = 0;
    const Shader* current = nullptr;
    for (const auto& batch : batches) {
        Shader& form = batch.hasJoints ? shader.jointed : shader.rigid;
        if (current != &form) form.Use();
        current = &form;
        // Each mesh is loaded once and known by its address, so later changes to its vertices
        // would not show.
        const MeshBuffer& mesh = _meshes.try_emplace(batch.mesh, *batch.mesh).first->second;
        mesh.Draw(_instances, first, batch.instances.size());
        // Batches of 3 and 5 copies read the shared buffer from 0 and from 3.
        first += batch.instances.size();
    }
}

void MeshPainter::DrawClear(const std::vector<DrawQueue::Batch>& batches, MeshShader& shader)
{
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE); // their depth comes first
    Draw(batches, shader);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glEnable(GL_BLEND);
    // The second pass meets its own depth from the first, so with `GL_LESS` nothing would pass.
    // Only the nearest surface is equal and gets blended.
    glDepthFunc(GL_LEQUAL);
    Draw(batches, shader);
    glDepthFunc(GL_LESS);
    glDisable(GL_BLEND);
}

void MeshPainter::DrawVeil(const DrawQueue& queue, MeshShader& shader)
{
    if (queue.veil.empty()) return;
    LoadJoints(queue.joints); // the outlines have brought theirs
    DrawClear(queue.veil, shader);
}

void MeshPainter::Draw(const MeshBuffer& mesh, const Matrix4& pose)
{
    LoadInstances({{RowsOf(pose)}});
    mesh.Draw(_instances, 0, 1);
}

void MeshPainter::LoadInstances(const std::vector<MeshInstance>& instances)
{
    glBindBuffer(GL_ARRAY_BUFFER, _instances);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(instances.size() * sizeof(MeshInstance)), instances.data(),
                 GL_STREAM_DRAW);
}
