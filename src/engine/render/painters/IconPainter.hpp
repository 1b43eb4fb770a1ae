#pragma once
#include "engine/math/Rect.hpp"
#include "engine/render/gpu/WholePicture.hpp"
#include "engine/render/painters/ShadowPainter.hpp"
#include <memory>

class Icon;

/// Draws icons from the game's models, all into one texture. Needs a current graphics context.
class IconPainter {
public:
    const Texture& GetTexture();
    /// Where the icon stands in the texture, in shares of its size. The first call draws the icon. Call this in each
    /// frame: when the texture is full, new icons replace those that nobody asks for any more.
    Rect Find(const Icon& icon, MeshPainter& meshes, MeshShader& shader, ShadowPainter& shadows);

private:
    static constexpr int textureSize = 2048, usualSize = 184, largeSize = 3 * usualSize; ///< pixels
    static constexpr int mipmaps = 3; ///< how many times an icon's size can be halved
    /// The texture in which each new icon is first drawn in double size. It is kept until all new icons are done.
    struct Studio {
        explicit Studio(int iconSize) : texture(2 * iconSize, 2 * iconSize, Texture::Format::Color) {}
        Texture texture;
        Framebuffer framebuffer{texture, Framebuffer::Depth::Own, 4};
    };

    struct Place {
        int number;
        std::uint64_t lastAsked; ///< the frame in which `Find` was last asked for this icon
    };
    /// The part of the texture, over its whole width, that holds the icons of one size.
    struct Shelf {
        int bottom, top, iconSize; ///< pixels
        std::unordered_map<const Icon*, Place> places = {};
        std::unique_ptr<Studio> studio = {};

        int FindFreePlace();
        Rect GetPixels(int place) const;
    };

    void DrawModel(const Icon& icon, const Framebuffer& target, MeshPainter& meshes, MeshShader& shader,
                   ShadowPainter& shadows);
    void Reduce(const Texture& large, const Rect& pixels, const Icon& icon);

    Texture _texture;
    Shelf _large{0, largeSize, largeSize}, _usual{largeSize, textureSize, usualSize};
    Shader _shader{"icon.glsl"};
    WholePicture _picture;
};
