#pragma once
#include "engine/canvas/drawing/DistanceField.hpp"
#include "engine/math/Rect.hpp"
#include <unordered_map>

class Symbol;

/// All letters and symbols that the interface has drawn, in one texture. Each letter or symbol is added when it is
/// first needed.
class GlyphAtlas {
public:
    static constexpr int width = 2048, height = 1024; ///< texels; room for about 580 letters

    struct Place {
        Rect source; ///< its place in the texture, as shares of the texture's size; empty = nothing to see
        Rect shape;  ///< where to draw it, measured from the left end of the baseline, as shares of the font size
    };
    const Place& Find(std::uint32_t glyph, bool isBold);
    const Place& Find(const Symbol& symbol);

    struct Patch {
        int x, y;
        DistanceField field;
    };
    /// All letters and symbols that the texture has to hold, the newest last.
    const std::vector<Patch>& GetPatches() const { return _patches; }

private:
    Place Add(DistanceField field);

    std::unordered_map<std::uint32_t, Place> _glyphs[2]; ///< first the letters in normal weight, then those in bold
    std::unordered_map<std::uint64_t, Place> _symbols;   ///< the key is the `GetId` of the `Symbol`
    std::vector<Patch> _patches;
    int _x = 0, _y = 0, _rowHeight = 0; ///< where the next letter goes, and the height of its row
};
