/*
 * Packs the vertices of a mesh into a compact form, keeps them with their triangles on the
 * graphics card and draws many instances at once. The constructor fixes the room for vertices and
 * the type of the indices; `WriteVertices` and `SetTriangles` then fill the buffers. The vertex
 * array `_layout` remembers the index buffer and where each attribute lies, so `Draw` only has to
 * point the attributes of the instances at the right place.
 */
#include "engine/render/gpu/MeshBuffer.hpp"
#include "engine/render/Mesh.hpp"
#include <epoxy/gl.h>

namespace {

// The constructor describes these members to the card as the attributes 0 to 3, so a change here
// needs the same change there.
struct PackedVertex {
    Vector3 position;
    std::int8_t normal[4];
    std::uint8_t color[4]; ///< alpha: baked shade
    std::uint8_t kind[4];  ///< sway, glow, joint, gloss
};

PackedVertex Pack(const Vertex& v)
{
    // Adding 0.5 rounds to the nearest number: a share of 0.5 becomes 128, not 127. Shares outside
    // 0 to 1 are clamped first.
    const auto byte = [](float share) { return std::uint8_t(Clamp01(share) * 255 + 0.5f); };
    // Maps -1 to -127 and 1 to 127. Nothing is clamped, so the parts of a normal must stay within
    // that range.
    const auto signedByte = [](float share) { return std::int8_t(std::nearbyint(share * 127)); };
    // The joint is stored as a plain index, but its attribute is normalized like the others: the
    // shader receives joint 3 as 3 / 255.
    return {v.position,
            {signedByte(v.normal.x), signedByte(v.normal.y), signedByte(v.normal.z), 0},
            {byte(v.color.r), byte(v.color.g), byte(v.color.b), byte(v.shade)},
            {byte(v.sway), byte(v.glow), v.joint, byte(v.gloss)}};
}

void SetAttribute(int place, int size, GLenum type, std::size_t stride, std::size_t offset)
{
    // Integers are normalized, so that a byte of 255 arrives as 1. The offset counts bytes from
    // the start of the buffer that is bound to GL_ARRAY_BUFFER during this call.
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

MeshBuffer::MeshBuffer(const Mesh& mesh) : MeshBuffer(mesh.vertices.size())
{
    WriteVertices(0, mesh.vertices);
    SetTriangles(mesh.indices);
}

// With 65536 vertices the highest index is 65535, which still fits into 16 bits; one vertex more
// needs 32. The choice holds for the buffer's whole life.
MeshBuffer::MeshBuffer(std::size_t vertexCount)
    : _indexType(vertexCount <= 0x10000 ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT)
{
    glGenVertexArrays(1, &_layout);
    glBindVertexArray(_layout);
    glGenBuffers(1, &_vertices);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertexCount * sizeof(PackedVertex)), nullptr, GL_STATIC_DRAW);
    SetAttribute(0, 3, GL_FLOAT, sizeof(PackedVertex), offsetof(PackedVertex, position));
    SetAttribute(1, 4, GL_BYTE, sizeof(PackedVertex), offsetof(PackedVertex, normal));
    SetAttribute(2, 4, GL_UNSIGNED_BYTE, sizeof(PackedVertex), offsetof(PackedVertex, color));
    SetAttribute(3, 4, GL_UNSIGNED_BYTE, sizeof(PackedVertex), offsetof(PackedVertex, kind));
    // Places 0 to 3 advance with each vertex, 4 to 8 with each instance. The latter get their
    // buffer only in `Draw`.
    for (int place = 0; place < 9; ++place) {
        glEnableVertexAttribArray(place);
        glVertexAttribDivisor(place, place > 3);
    }

    glGenBuffers(1, &_indices);
    // Bound while `_layout` is, which therefore remembers it for drawing.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
}

MeshBuffer::~MeshBuffer()
{
    glDeleteVertexArrays(1, &_layout);
    glDeleteBuffers(1, &_vertices);
    glDeleteBuffers(1, &_indices);
}

void MeshBuffer::WriteVertices(std::size_t first, std::span<const Vertex> vertices)
{
    std::vector<PackedVertex> packed;
    packed.reserve(vertices.size());
    for (const Vertex& vertex : vertices) packed.push_back(Pack(vertex));
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    // `first` counts vertices, not bytes. The range must lie within the room made by the
    // constructor: OpenGL refuses a larger one and writes nothing.
    glBufferSubData(GL_ARRAY_BUFFER, GLintptr(first * sizeof(PackedVertex)),
                    GLsizeiptr(packed.size() * sizeof(PackedVertex)), packed.data());
}

void MeshBuffer::SetTriangles(std::span<const std::uint32_t> indices)
{
    _indexCount = int(indices.size());
    // The binding of the index buffer belongs to the vertex array. Without this line the upload
    // could replace the triangles of another mesh.
    glBindVertexArray(_layout);
    const auto upload = [](const auto& all) {
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(all.size() * sizeof all[0]), all.data(), GL_STATIC_DRAW);
    };
    if (_indexType == GL_UNSIGNED_SHORT)
        upload(std::vector<std::uint16_t>(indices.begin(), indices.end()));
    else
        upload(indices);
}

void MeshBuffer::Draw(unsigned instances, std::size_t first, std::size_t count) const
{
    glBindVertexArray(_layout);
    glBindBuffer(GL_ARRAY_BUFFER, instances);
    // Steps 0 to 2 read the rows of `pose`, 3 reads `factor` and 4 `added`, so the order of the
    // members in `MeshInstance` matters.
    for (int i = 0; i < 5; ++i) // OpenGL ES 3.0 cannot start at another instance than the first
        SetAttribute(4 + i, 4, GL_FLOAT, sizeof(MeshInstance), first * sizeof(MeshInstance) + i * sizeof(Color));
    glDrawElementsInstanced(GL_TRIANGLES, _indexCount, _indexType, nullptr, GLsizei(count));
}
