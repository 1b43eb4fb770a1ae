#pragma once
#include "engine/canvas/drawing/CanvasBuffer.hpp"
#include "engine/math/Matrix4.hpp"
#include "engine/math/Rect.hpp"
#include "engine/object/Object.hpp"
#include "engine/render/gpu/Shader.hpp"
#include "engine/render/gpu/Texture.hpp"
#include <unordered_map>

class Canvas;
class DrawList;
class Renderer;

/// Draws the interface over the picture that the `Renderer` has made: first the canvases that stand in the world, then
/// those on the screen. The `Renderer` must be created first and destroyed last.
class CanvasRenderer final : public Object {
public:
    explicit CanvasRenderer(Renderer& renderer);
    std::string DebugName() const override { return "CanvasRenderer"; }

private:
    struct Loaded {
        CanvasBuffer buffer;
        std::uint32_t listVersion = 0;
        std::vector<Rect> iconPlaces;
        std::uint64_t frame = 0; ///< number of the last frame in which the canvas was shown
    };

    void DrawAll();
    void Load(Canvas& canvas, const DrawList& list);
    void WriteLetters();
    void Draw(const Canvas& canvas, const DrawList& list);

    Renderer& _renderer;
    Shader _shader{"canvas.glsl"};
    Texture _letters;
    std::size_t _writtenPatches = 0;
    std::unordered_map<std::uint64_t, Loaded> _loaded; ///< the key is the canvas's `GetId`
};
