#pragma once
#include "engine/object/Object.hpp"
#include "engine/render/painters/GroundPainter.hpp"
#include "engine/render/painters/IconPainter.hpp"
#include "engine/render/painters/NoiseTexture.hpp"
#include "engine/render/painters/OutlinePainter.hpp"
#include "engine/render/painters/RestingThings.hpp"
#include "engine/render/painters/SandPainter.hpp"
#include "engine/render/painters/SoftPainter.hpp"
#include <filesystem>

class Camera;
class RenderTexture;
struct Photo;

/// Draws the world; the interface then draws over the picture. Needs a graphics context for its whole life. The game
/// also runs without a renderer.
class Renderer final : public Object {
public:
    Renderer();
    std::string DebugName() const override { return "Renderer"; }

    // For the interface. The colours in all these textures are premultiplied by their alpha.
    /// What the camera with this target has drawn.
    const Texture& GetPicture(const RenderTexture& target);
    /// All icons stand in this one texture.
    const Texture& GetIcons() { return _icons.GetTexture(); }
    /// Where the icon stands in the texture of `GetIcons`, in shares of the texture's size. Ask in each frame, as icons
    /// may move. The call may bind another framebuffer.
    Rect FindIcon(const Icon& icon);

    // For `Photo`
    /// Draws a picture as large as the camera's target, but leaves the target itself as it is.
    Photo DrawPhoto(const Camera& camera);
    Photo ReadPhoto(const RenderTexture& target);

    /// Writes what the screen shows now to a PNG file.
    static void SaveScreenshot(const std::filesystem::path& file);

private:
    struct Picture {
        Picture(int width, int height);
        Texture texture;
        Framebuffer framebuffer;
    };
    void Draw();
    void BeginDrawing();
    /// Draws into `picture` or, without one, on the screen.
    void DrawCamera(const Camera& camera, const Picture* picture = nullptr);
    void DrawSmall(const Camera& camera, float resolution);
    void DrawSky(const Matrix4& worldToClip);
    void WarmUpShader(DrawQueue& queue);
    void DrawClear(DrawQueue& queue);
    void DrawOutlines(const Camera& camera, DrawQueue::View view);
    Picture& Find(const RenderTexture& target);
    static void BindScreen();

    MeshPainter _meshes;
    RestingThings _resting, _restingShadows; ///< only for the picture of the main camera
    ShadowPainter _shadows;
    GroundPainter _grounds;
    SandPainter _sand;
    OutlinePainter _outlines;
    SoftPainter _soft;
    IconPainter _icons;
    MeshShader _lit{"lit.glsl"}, _clear{"lit.glsl", "CLEAR"};
    Shader _sky{"sky.glsl"}, _copy{"copy.glsl"};
    Texture _noise = MakeNoiseTexture();
    WholePicture _wholePicture;
    const Mesh _speck{.vertices = {{}}, .indices = {0, 0, 0}, .bounds = {}}; ///< so small that nobody sees it
    const MeshBuffer _speckBuffer{_speck};
    bool _hasDrawn = false; ///< for the main camera
    std::unordered_map<const RenderTexture*, Picture> _pictures;
    std::unique_ptr<Picture> _small; ///< holds the world in a lower resolution; the screen shows it enlarged
};
