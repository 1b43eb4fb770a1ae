#pragma once
#include "engine/render/DrawQueue.hpp"
#include "engine/render/gpu/Shader.hpp"
#include "engine/render/gpu/Texture.hpp"
#include "engine/render/painters/FrameValues.hpp"

/// A shader for meshes in two forms: for rigid things, and for those with joints.
struct MeshShader {
    explicit MeshShader(const std::string& file) : rigid(file), jointed(file, {"JOINTS"}) {}
    MeshShader(const std::string& file, const std::string& form) : rigid(file, {form}), jointed(file, {form, "JOINTS"})
    {}
    Shader rigid, jointed;
};

/// Draws the meshes of a queue, with one call for all copies of a mesh. Needs a current graphics context.
class MeshPainter {
public:
    MeshPainter();
    ~MeshPainter();
    MeshPainter(const MeshPainter&) = delete;
    MeshPainter& operator=(const MeshPainter&) = delete;

    /// Sets the values for everything that is drawn from now on, also by other painters.
    void SetFrame(const FrameValues& values);
    /// Draws the solid things of a queue. Draw its transparent things (`clear`) only after this call, which loads the
    /// joints of both.
    void Draw(const DrawQueue& queue, MeshShader& shader);
    void Draw(const std::vector<DrawQueue::Batch>& batches, MeshShader& shader);
    /// Draws transparent things as if they were one: what they hide of each other and of themselves does not show.
    void DrawClear(const std::vector<DrawQueue::Batch>& batches, MeshShader& shader);
    /// Draws what lets the subject of a `ClearView` through. To be called after everything else, which then shows, too.
    void DrawVeil(const DrawQueue& queue, MeshShader& shader);
    /// Draws one thing, with the shader that is in use.
    void Draw(const MeshBuffer& mesh, const Matrix4& pose);

private:
    void LoadJoints(const std::vector<PoseRows>& joints);
    void LoadInstances(const std::vector<MeshInstance>& instances);

    unsigned _frame = 0, _instances = 0; ///< buffers on the graphics card
    Texture _joints;
    std::unordered_map<const Mesh*, MeshBuffer> _meshes; ///< never shrinks, as models live as long as the game
};
