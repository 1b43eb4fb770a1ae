/*
 * Packs the distance fields of letters and symbols into rows of one texture. Both `Find` methods
 * look in their own map first and call `Add` only for a new key. `Add` puts the field where the
 * cursor stands, lists it as a patch and moves the cursor on, so room once given away is not used
 * again.
 */
#include "engine/canvas/drawing/GlyphAtlas.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/drawing/Symbol.hpp"
#include "engine/canvas/text/Fonts.hpp"
#include "engine/platform/Log.hpp"

const GlyphAtlas::Place& GlyphAtlas::Find(std::uint32_t glyph, bool isBold)
{
    const auto [found, isNew] = _glyphs[isBold].try_emplace(glyph);
    // An empty result of `Add` is kept too, so a blank glyph, or one that found no room, is not
    // tried again.
    if (isNew)
        found->second = Add(DistanceField::FromContours(Engine::Get().Shared<Fonts>().GetOutline(glyph, isBold)));
    return found->second;
}

const GlyphAtlas::Place& GlyphAtlas::Find(const Symbol& symbol)
{
    const auto [found, isNew] = _symbols.try_emplace(symbol.GetId());
    if (isNew) found->second = Add(symbol.MakeField());
    return found->second;
}

GlyphAtlas::Place GlyphAtlas::Add(DistanceField field)
{
    if (field.width == 0) return {};
    if (_x + field.width > width) {
        _x = 0;
        _y += std::exchange(_rowHeight, 0);
    }
    if (_y + field.height > height) {
        Log::Error("No room for another letter in the interface's texture");
        return {};
    }
    // From the middle of the outermost texels: beyond it neighbours would shine through.
    const Vector2 half{0.5f, 0.5f}, size{float(field.width - 1), float(field.height - 1)};
    const Vector2 corner = Vector2{float(_x), float(_y)} + half;
    // A field 33 texels wide at `_x` = 0 is read from 0.5 to 32.5, so `source` is 32 / 2048 wide.
    const Place place{{{corner.x / width, corner.y / height}, {size.x / width, size.y / height}},
                      {field.corner + half / DistanceField::texelsPerSize, size / DistanceField::texelsPerSize}};
    _rowHeight = std::max(_rowHeight, field.height);
    _patches.push_back({std::exchange(_x, _x + field.width), _y, std::move(field)});
    return place;
}
