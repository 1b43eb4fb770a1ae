#pragma once
#include "engine/object/Object.hpp"
#include "engine/render/painters/FrameUniforms.hpp"
#include "engine/render/painters/MeshPainter.hpp"
#include "engine/render/painters/NoiseTexture.hpp"
#include "engine/render/painters/ShadowPainter.hpp"
#include <filesystem>

class Camera;
class RenderTexture;

/// Draws the world. The application makes it once a graphics context is current, and ends it before the context;
/// the game knows nothing of it and runs as well without. The interface draws over the picture.
class Renderer final : public Object {
public:
    Renderer();
    ~Renderer() override;
    std::string DebugName() const override { return "Renderer"; }


    /// Writes what the screen shows now to a PNG file.
    static void SaveScreenshot(const std::filesystem::path& file);

private:
    void Draw();
    void DrawCamera(const Camera& camera);

    FrameUniforms _frame;
    MeshPainter _meshes;
    ShadowPainter _shadows;
    Shader _lit{"lit.glsl"}, _litJointed{"lit.glsl", {"JOINTS"}};
    Shader _sky{"sky.glsl"};
    Texture _noise = MakeNoiseTexture();
    unsigned _noVertices = 0; ///< layout of shapes that the shader makes itself
};
