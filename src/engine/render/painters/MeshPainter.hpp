#pragma once
#include "engine/render/DrawQueue.hpp"
#include "engine/render/gpu/Texture.hpp"

class Shader;

/// Draws all things of a queue that have a mesh, equal ones with one call. Needs a current graphics context.
class MeshPainter {
public:
    MeshPainter();
    ~MeshPainter();
    MeshPainter(const MeshPainter&) = delete;
    MeshPainter& operator=(const MeshPainter&) = delete;

    static constexpr int jointUnit = 1; ///< of the texture that the shaders read as "joints"

    /// Things with joints take another shader.
    void Draw(const std::vector<DrawQueue::Batch>& batches, Shader& rigid, Shader& jointed);
    /// Before the queue's things are drawn.
    void LoadJoints(const DrawQueue& queue);

private:
    unsigned _instances = 0;
    Texture _joints;
    std::unordered_map<const Mesh*, MeshBuffer> _meshes; ///< models live as long as the game
};
