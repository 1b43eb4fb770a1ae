#pragma once
#include "engine/object/Asset.hpp"

class Icon;
class RenderTexture;
class Symbol;

/// One part of a sprite: a rounded box, or a symbol, icon or picture as large as fits. Lengths are canvas units.
struct SpriteLayer {
    DESCRIBED(SpriteLayer);

    // Distances from the sprite's edges to those of this part; below 0, the part reaches beyond the sprite
    float left = 0, right = 0, top = 0, bottom = 0;
    float height = 1; ///< 1 = fills the space between `top` and `bottom`, 0.5 = only its upper half

    std::vector<Color> colors = {}; ///< one colour, or an upper and a lower one that blend; none = white
    float radius = 0;               ///< of the box's corners; large = round ends
    float rim = 0;                  ///< above 0: shows only a rim of this width
    float blur = 0;                 ///< for shadows: how far the edge is blurred to each side
    int rays = 0; ///< above 0: number of rays around the middle; outwards they fade from the first colour to the second

    Ref<Symbol> symbol = {};
    Ref<Icon> icon = {};
    Ref<RenderTexture> picture = {};
};

/// A picture of the interface, made of layers that adapt to any size.
class Sprite : public Asset {
public:
    DESCRIBED(Sprite);

    /// Only its proportions count, and only for `Image::SetKeepsProportions`.
    Vector2 GetSize() const { return _size; }
    const std::vector<SpriteLayer>& GetLayers() const { return _layers; } ///< from back to front

protected:
    std::vector<SpriteLayer> _layers;

private:
    Vector2 _size{64, 64};
};
