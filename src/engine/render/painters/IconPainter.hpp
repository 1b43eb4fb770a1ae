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
    /// Where the icon stands in the texture, in shares of it. It is drawn when it is asked for the first time. When the
    /// texture is full, it takes the place of the one that nobody has asked for longest: so ask in each frame.
    Rect Find(const Icon& icon, MeshPainter& meshes, MeshShader& shader, ShadowPainter& shadows);

private:
    static constexpr int textureSize = 2048, iconSize = 184, iconsInLine = textureSize / iconSize; ///< pixels
    static constexpr int mipmaps = 3; ///< an icon's size can be halved so often
    /// Where icons are drawn in double size; kept until all new ones are done.
    struct Studio {
        Texture texture{2 * iconSize, 2 * iconSize, Texture::Format::Color};
        Framebuffer framebuffer{texture, Framebuffer::Depth::Own, 4};
    };

    struct Place {
        int number;
        std::uint64_t lastAsked; ///< frame
    };

    int FindFreePlace();
    void DrawModel(const Icon& icon, const Framebuffer& target, MeshPainter& meshes, MeshShader& shader,
                   ShadowPainter& shadows);
    void Reduce(const Texture& large, int place, bool isPortrait);

    Texture _texture;
    std::unique_ptr<Studio> _studio;
    std::unordered_map<const Icon*, Place> _places;
    Shader _shader{"icon.glsl"};
    WholePicture _picture;
};
