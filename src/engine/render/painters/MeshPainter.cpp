#include "engine/render/painters/MeshPainter.hpp"
#include "engine/render/Mesh.hpp"
#include "engine/render/gpu/Shader.hpp"
#include <epoxy/gl.h>

MeshPainter::MeshPainter() { glGenBuffers(1, &_instances); }
MeshPainter::~MeshPainter() { glDeleteBuffers(1, &_instances); }

void MeshPainter::LoadJoints(const DrawQueue& queue)
{
    constexpr int jointsInLine = 256, texelsOfJoint = 3;
    const int lines = int(queue.joints.size() + jointsInLine - 1) / jointsInLine;
    if (lines == 0) return;
    if (lines > _joints.GetHeight()) _joints = Texture(jointsInLine * texelsOfJoint, lines, Texture::Format::Numbers);
    std::vector<PoseRows> padded = queue.joints;
    padded.resize(std::size_t(lines) * jointsInLine);
    _joints.Write(0, 0, _joints.GetWidth(), lines, padded.data());
    _joints.Bind(jointUnit);
}

void MeshPainter::Draw(const std::vector<DrawQueue::Batch>& batches, Shader& rigid, Shader& jointed)
{
    std::vector<MeshInstance> instances;
    for (const auto& batch : batches) instances.insert(instances.end(), batch.instances.begin(), batch.instances.end());
    glBindBuffer(GL_ARRAY_BUFFER, _instances);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(instances.size() * sizeof(MeshInstance)), instances.data(),
                 GL_STREAM_DRAW);

    std::size_t first = 0;
    const Shader* current = nullptr;
    for (const auto& batch : batches) {
        Shader& shader = batch.hasJoints ? jointed : rigid;
        if (current != &shader) shader.Use();
        current = &shader;
        const MeshBuffer& mesh = _meshes.try_emplace(batch.mesh, *batch.mesh).first->second;
        glBindBuffer(GL_ARRAY_BUFFER, _instances); // a new mesh has bound its own
        mesh.Draw(first, batch.instances.size());
        first += batch.instances.size();
    }
}
