#pragma once
#include "engine/canvas/text/TextStyle.hpp"
#include <memory>
#include <optional>

/// Where the lines and glyphs of a text stand in its box: canvas units from the lower left corner, y up.
/// Needs no renderer. Markup: <b>bold</b>, <size=30>larger</size>, <color=#00B3FF>blue</color>, <color=green>...
class TextLayout {
public:
    /// Remembers recent layouts, so elements can call this in every frame. To measure a text, make a side of the box
    /// infinite:
    ///     TextLayout::Of(text, style, {width, INFINITY})->size.y
    static std::shared_ptr<const TextLayout> Of(std::string_view text, const TextStyle& style, Vector2 box);

    struct Glyph {
        std::uint32_t index = 0; ///< number of the glyph in the font
        std::uint32_t byte = 0;  ///< where the character starts in the text
        Vector2 position = {};   ///< left end, on the baseline
        float advance = 0;       ///< distance to the next glyph
        float size = 0;
        bool isBold = false;
        std::optional<Color> color = {}; ///< set by markup; none = the element's own colour
    };
    struct Line {
        std::size_t firstGlyph;
        float width;
        Vector2 position; ///< left end of the baseline
    };

    std::vector<Glyph> glyphs;
    std::vector<Line> lines; ///< never empty
    Vector2 size;            ///< of the text; may exceed the box
    float fontSize = 0;      ///< smaller than the style's `size` if the text had to shrink

    /// Where a text field shows its caret: before the character at this byte, on the baseline.
    Vector2 CaretAt(std::size_t byte) const;
};
