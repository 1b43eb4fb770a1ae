#pragma once
#include "engine/canvas/drawing/GlyphAtlas.hpp"
#include "engine/canvas/drawing/Quad.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/canvas/text/TextLayout.hpp"
#include "engine/math/Matrix4.hpp"
#include "engine/math/Rect.hpp"

enum class FillDirection { Right, Up, Clockwise };
ENUM_NAMES(FillDirection, Right, Up, Clockwise)

struct TextOutline {
    DESCRIBED(TextOutline);
    Color color;
    float width = 0; ///< canvas units, at most 12 % of the font size
};

/// What a canvas shows, from back to front. The canvas fills its list anew only after one of its elements has changed.
class DrawList {
    static constexpr Rect everywhere{{-1e6f, -1e6f}, {2e6f, 2e6f}};

public:
    void Clear();

    // These apply to everything that is added afterwards
    Matrix4 transform;      ///< from the element's space to the canvas's
    Rect clip = everywhere; ///< in the canvas's space; nothing shows outside
    Vector2 clipFade;       ///< width of the strip along the clip's edges in which things fade out
    bool isCulled = true;   ///< saves time by leaving out what lies wholly outside the clip
    float opacity = 1;      ///< 0 to 1; below 1 when a `Group` fades the element
    float glow = 0;         ///< how far the colours of boxes and `SpriteLayer::rays` are moved towards white: 0 to 1

    void AddBox(const Rect& rect, Color color);
    /// `fill`: how much of the sprite is shown, 0 to 1.
    void AddSprite(const Sprite& sprite, const Rect& rect, Color color, float fill = 1,
                   FillDirection direction = FillDirection::Right);
    /// `corner`: the lower left corner of the box for which the text was laid out.
    void AddText(const TextLayout& layout, Vector2 corner, Color color, const TextOutline& outline = {});

    // For the renderer
    struct IconUse {
        std::size_t quad; ///< index of the quad that still needs the icon's place in the texture
        Ref<const Icon> icon;
    };
    struct PictureUse {
        std::size_t quad;
        Ref<const RenderTexture> picture;
    };
    const std::vector<Quad>& GetQuads() const { return _quads; }
    const std::vector<IconUse>& GetIcons() const { return _icons; }
    const std::vector<PictureUse>& GetPictures() const { return _pictures; }

private:
    // Each of these returns none when nothing would be seen
    Quad* AddShape(const SpriteLayer& layer, const Rect& rect, Color upper, Color lower);
    Quad* AddPicture(const SpriteLayer& layer, const Rect& rect, Color color);
    Quad* AddSymbol(const Symbol& symbol, const Rect& rect, Color color);
    Quad* AddLetter(const GlyphAtlas::Place& place, Vector2 position, float size, Color color, float growth);
    Quad* AddQuad(Quad::Kind kind, const Rect& rect, Color upper, Color lower, float margin = 0);

    std::vector<Quad> _quads;
    std::vector<IconUse> _icons;
    std::vector<PictureUse> _pictures;
};
