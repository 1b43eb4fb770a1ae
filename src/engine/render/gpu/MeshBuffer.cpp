#include "engine/render/gpu/MeshBuffer.hpp"
#include "engine/render/Mesh.hpp"
#include <epoxy/gl.h>

namespace {

struct PackedVertex {
    Vector3 position;
    std::int8_t normal[4];
    std::uint8_t color[4]; ///< alpha: baked shade
    std::uint8_t kind[4];  ///< sway, glow, joint, gloss
};

PackedVertex Pack(const Vertex& v)
{
    const auto byte = [](float share) { return std::uint8_t(Clamp01(share) * 255 + 0.5f); };
    const auto signedByte = [](float share) { return std::int8_t(std::nearbyint(share * 127)); };
    return {v.position,
            {signedByte(v.normal.x), signedByte(v.normal.y), signedByte(v.normal.z), 0},
            {byte(v.color.r), byte(v.color.g), byte(v.color.b), byte(v.shade)},
            {byte(v.sway), byte(v.glow), std::uint8_t(v.joint), byte(v.gloss)}};
}

void SetAttribute(int place, int size, GLenum type, std::size_t stride, std::size_t offset)
{
    glVertexAttribPointer(place, size, type, type != GL_FLOAT, GLsizei(stride), reinterpret_cast<void*>(offset));
}

}

PoseRows RowsOf(const Matrix4& pose)
{
    PoseRows rows;
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 4; ++column) rows[row][column] = pose.At(row, column);
    return rows;
}

MeshBuffer::MeshBuffer(const Mesh& mesh) : _indexCount(int(mesh.indices.size()))
{
    std::vector<PackedVertex> vertices;
    vertices.reserve(mesh.vertices.size());
    for (const Vertex& vertex : mesh.vertices) vertices.push_back(Pack(vertex));

    glGenVertexArrays(1, &_layout);
    glBindVertexArray(_layout);
    glGenBuffers(1, &_vertices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(PackedVertex)), vertices.data(), GL_STATIC_DRAW);
    SetAttribute(0, 3, GL_FLOAT, sizeof(PackedVertex), offsetof(PackedVertex, position));
    SetAttribute(1, 4, GL_BYTE, sizeof(PackedVertex), offsetof(PackedVertex, normal));
    SetAttribute(2, 4, GL_UNSIGNED_BYTE, sizeof(PackedVertex), offsetof(PackedVertex, color));
    SetAttribute(3, 4, GL_UNSIGNED_BYTE, sizeof(PackedVertex), offsetof(PackedVertex, kind));
    for (int place = 0; place < 9; ++place) {
        glEnableVertexAttribArray(place);
        glVertexAttribDivisor(place, place > 3);
    }

    glGenBuffers(1, &_indices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    const bool isSmall = mesh.vertices.size() <= 0x10000;
    _indexType = isSmall ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT;
    const auto upload = [](const auto& indices) {
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof indices[0]), indices.data(),
                     GL_STATIC_DRAW);
    };
    if (isSmall)
        upload(std::vector<std::uint16_t>(mesh.indices.begin(), mesh.indices.end()));
    else
        upload(mesh.indices);
}

MeshBuffer::~MeshBuffer()
{
    glDeleteVertexArrays(1, &_layout);
    glDeleteBuffers(1, &_vertices);
    glDeleteBuffers(1, &_indices);
}

void MeshBuffer::Draw(unsigned instances, std::size_t first, std::size_t count) const
{
    glBindVertexArray(_layout);
    glBindBuffer(GL_ARRAY_BUFFER, instances);
    for (int i = 0; i < 5; ++i) // OpenGL ES 3.0 cannot start at another instance than the first
        SetAttribute(4 + i, 4, GL_FLOAT, sizeof(MeshInstance), first * sizeof(MeshInstance) + i * sizeof(Color));
    glDrawElementsInstanced(GL_TRIANGLES, _indexCount, _indexType, nullptr, GLsizei(count));
}
