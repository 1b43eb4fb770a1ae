#pragma once
#include "engine/render/gpu/Framebuffer.hpp"
#include "engine/render/gpu/WholePicture.hpp"
#include "engine/render/painters/MeshPainter.hpp"
#include <memory>

class Ground;
struct Rect;

/// How dark a ground is at the foot of what stands on it.
struct GroundShadeMap {
    static constexpr int size = 1024; ///< pixels
    static constexpr int squaresInLine = 4;
    struct Square {
        std::size_t known = 0; ///< hash of what stood there at the last look
        std::size_t drawn = 0; ///< hash of what the texture shows
        int restless = 0;      ///< how many looks have found something moving there since
    };
    Texture texture{size, size, Texture::Format::Gray};
    std::array<Square, squaresInLine * squaresInLine> squares; ///< row after row
    int next = 0;                                              ///< the square at which to look next
    bool isNew = true;                                         ///< nothing has been drawn yet
};

/// Draws all standing things from below and blurs them. Needs a current graphics context.
class GroundShadePainter {
public:
    /// Draws the whole map at first. Then each call looks at one square, and draws that again when something was built
    /// or removed there: the whole map would take longer than a frame may.
    void Update(GroundShadeMap& map, const Ground& ground, MeshPainter& meshes);

private:
    /// What is drawn on the way to a finished map.
    struct Sketches {
        static constexpr int size = GroundShadeMap::size;
        Texture sharp{size, size, Texture::Format::Gray}, between{size, size, Texture::Format::Gray};
        Framebuffer toSharp{sharp, Framebuffer::Depth::Own}, toBetween{between};
    };
    void Draw(const GroundShadeMap& map, const Rect& pixels, const Ground& ground, MeshPainter& meshes);
    void DrawSharp(const DrawQueue& standing, MeshPainter& meshes);
    void Blur(const Texture& from, const Framebuffer& to, Vector2 stride); ///< `stride`: pixels

    MeshShader _shader{"groundshade.glsl"};
    Shader _blur{"blur.glsl"};
    WholePicture _picture;
    std::unique_ptr<Sketches> _sketches; ///< takes 6 MB, so it is made only for the first ground
};
