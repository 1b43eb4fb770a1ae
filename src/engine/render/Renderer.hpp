#pragma once
#include "engine/object/Object.hpp"
#include "engine/render/painters/FrameUniforms.hpp"
#include "engine/render/painters/GroundPainter.hpp"
#include "engine/render/painters/MeshPainter.hpp"
#include "engine/render/painters/NoiseTexture.hpp"
#include "engine/render/painters/ShadowPainter.hpp"
#include "engine/render/painters/SoftPainter.hpp"
#include <filesystem>

class Camera;
class RenderTexture;

/// Draws the world. The application makes it once a graphics context is current, and ends it before the context;
/// the game knows nothing of it and runs as well without. The interface draws over the picture.
class Renderer final : public Object {
public:
    Renderer();
    std::string DebugName() const override { return "Renderer"; }

    /// Writes what the screen shows now to a PNG file.
    static void SaveScreenshot(const std::filesystem::path& file);

private:
    void Draw();
    void DrawCamera(const Camera& camera);
    void DrawSky(const Matrix4& worldToClip);

    FrameUniforms _frame;
    MeshPainter _meshes;
    ShadowPainter _shadows;
    Shader _lit{"lit.glsl"}, _litJointed{"lit.glsl", {"JOINTS"}};
    GroundPainter _grounds;
    Shader _sky{"sky.glsl"};
    Texture _noise = MakeNoiseTexture();
    WholePicture _picture;
    SoftPainter _soft;
};
