#pragma once
#include "engine/math/Color.hpp"
#include "engine/math/Matrix4.hpp"
#include <span>

struct Mesh;
struct Vertex;

/// An affine matrix without its last row.
using PoseRows = std::array<std::array<float, 4>, 3>;
PoseRows RowsOf(const Matrix4& pose);

/// Where a mesh is drawn and in which colours, as the shaders read it.
struct MeshInstance {
    /// Where the thing stands. For a model with joints, only the first number counts: the index of its first joint in
    /// `DrawQueue::joints`.
    PoseRows pose{};
    Color factor{}, added{0, 0, 0, 0}; ///< see `Material::Change`; here the alpha of `added` holds its `grayscale`
};

/// A mesh on the graphics card. Needs a current graphics context.
class MeshBuffer {
public:
    explicit MeshBuffer(const Mesh& mesh);
    /// Makes room for `vertexCount` vertices, without any triangles yet.
    explicit MeshBuffer(std::size_t vertexCount);
    ~MeshBuffer();
    MeshBuffer(const MeshBuffer&) = delete;
    MeshBuffer& operator=(const MeshBuffer&) = delete;

    void WriteVertices(std::size_t first, std::span<const Vertex> vertices);
    void SetTriangles(std::span<const std::uint32_t> indices);

    /// Draws `count` things, which stand side by side in the buffer `instances`.
    void Draw(unsigned instances, std::size_t first, std::size_t count) const;

private:
    unsigned _layout = 0, _vertices = 0, _indices = 0;
    int _indexCount = 0;
    unsigned _indexType;
};
