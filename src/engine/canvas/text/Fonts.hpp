#pragma once
#include "engine/math/Segment.hpp"
#include <cstdint>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

struct hb_buffer_t;
struct hb_font_t;

/// The game's font in its two weights. All lengths are multiples of the font size.
class Fonts {
public:
    static constexpr float lineHeight = 1.364f;
    static constexpr float capitalHeight = 0.705f;

    Fonts();

    struct ShapedGlyph {
        std::uint32_t index; ///< number of the glyph in the font
        std::uint32_t byte;  ///< where the character starts in the text
        Vector2 offset;      ///< from the end of the previous glyph
        float advance;
    };
    /// Turns a text into glyphs and their places. The result is valid until the next call. Letters that the font lacks
    /// become a box, and the log names them once.
    const std::vector<ShapedGlyph>& Shape(std::string_view text, bool isBold);

    /// The contours of a glyph in short pieces. Contours may overlap.
    std::vector<Segment> GetOutline(std::uint32_t glyph, bool isBold) const;

private:
    void ReportMissing(std::string_view text, std::uint32_t byte);

    struct Release {
        void operator()(hb_font_t* font) const;
        void operator()(hb_buffer_t* buffer) const;
    };
    std::unique_ptr<hb_font_t, Release> _fonts[2]; ///< normal weight, bold
    std::unique_ptr<hb_buffer_t, Release> _buffer;
    std::vector<ShapedGlyph> _shaped;
    std::set<std::string, std::less<>> _missing;
};
