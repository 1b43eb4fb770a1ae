#pragma once
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/canvas/text/TextLayout.hpp"
#include "engine/math/Matrix4.hpp"
#include "engine/math/Rect.hpp"

enum class FillDirection { Right, Up, Clockwise };
ENUM_NAMES(FillDirection, Right, Up, Clockwise)

struct TextOutline {
    DESCRIBED(TextOutline);
    Color color;
    float width = 0; ///< canvas units, at most 12 % of the text's size
};

/// What a canvas shows, from back to front. A canvas fills its list anew when one of its elements has changed;
/// while it stays as it is, drawing costs one call.
class DrawList {
public:
    void Clear();

    // How the following things are drawn
    Matrix4 transform;                       ///< from the element's space to the canvas's
    Rect clip{{-1e6f, -1e6f}, {2e6f, 2e6f}}; ///< in the canvas's space; nothing shows outside
    float opacity = 1;                       ///< of the groups around the element

    void AddBox(const Rect& rect, Color color);
    /// `fill`: the part that shows, 0 to 1.
    void AddSprite(const Sprite& sprite, const Rect& rect, Color color, float fill = 1,
                   FillDirection direction = FillDirection::Right);
    /// `corner`: the lower left one of the box for which the text was laid out.
    void AddText(const TextLayout& layout, Vector2 corner, Color color, const TextOutline& outline = {});
};
