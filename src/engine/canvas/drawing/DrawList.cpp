/*
 * Turns boxes, sprites and text into one list of quads in drawing order. The current transform,
 * clip, opacity and glow are applied while a quad is added, so they must be set beforehand. The
 * different kinds all pass through AddQuad, which returns null for what cannot be seen; otherwise
 * the caller fills in the values of its kind. Icons and pictures are also noted by the index of
 * their quad, so quads must not be reordered afterwards.
 */
#include "engine/canvas/drawing/DrawList.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/drawing/Icon.hpp"
#include "engine/canvas/drawing/Symbol.hpp"
#include "engine/render/RenderTexture.hpp"
#include <algorithm>

DESCRIBE(TextOutline) { FIELDS(color, width); }

namespace {

// Red goes into the lowest byte and alpha into the highest, where AddQuad looks for it. Channels
// are limited and rounded: 0.5 becomes 128.
std::uint32_t Pack(Color color)
{
    const auto byte = [](float channel) { return std::uint32_t(std::clamp(channel, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

Rect PlaceLayer(const SpriteLayer& layer, const Rect& sprite)
{
    Rect rect{sprite.position + Vector2{layer.left, layer.bottom},
              sprite.size - Vector2{layer.left + layer.right, layer.top + layer.bottom}};
    // A layer with less than full height hangs from the top. If 80 units remain from y 10 upwards
    // and `height` is 0.25, it starts at 70 and is 20 high.
    rect.position.y += rect.size.y * (1 - layer.height);
    rect.size.y *= layer.height;
    return rect;
}

/// A bar that is nearly empty is still as long as it is high.
Rect KeepRoundEnds(Rect rect, Vector2 part, float radius)
{
    // A bar of 100 by 20 with radius 10 at a fill of 0.05 would be 5 long; it stays 20 long so
    // that its ends remain round. A full side is left alone.
    if (part.x < 1) rect.size.x = std::max(rect.size.x, std::min(2 * radius, rect.size.y));
    if (part.y < 1) rect.size.y = std::max(rect.size.y, std::min(2 * radius, rect.size.x));
    return rect;
}

/// Leaves only the lower left part.
void Cut(Quad& quad, Vector2 part)
{
    // The centre moves by what the half size loses, so the lower left corner stays put: with a
    // half width of 50 and a part of 0.25, it moves 37.5 to the left and 12.5 remain. The source
    // shrinks by the same share, so the image is cut and not squeezed.
    const Vector2 lost = quad.half * (Vector2{1, 1} - part);
    quad.center -= quad.xAxis * lost.x + quad.yAxis * lost.y;
    quad.half = quad.half * part;
    quad.shape[2] *= part.x;
    quad.shape[3] *= part.y;
}

/// The largest rectangle of these proportions, in the middle.
Rect FitInto(const Rect& rect, Vector2 proportions)
{
    // The smaller of the two factors lets both sides fit: 4 by 3 in 200 by 90 gives 30, so 120 by
    // 90.
    const Vector2 size = proportions * std::min(rect.size.x / proportions.x, rect.size.y / proportions.y);
    return {rect.Center() - size / 2, size};
}

}

void DrawList::Clear()
{
    transform = {};
    clip = everywhere;
    clipFade = {};
    isCulled = true;
    opacity = 1;
    glow = 0;
    _quads.clear();
    _icons.clear();
    _pictures.clear();
}

void DrawList::AddBox(const Rect& rect, Color color) { AddShape({}, rect, color, color); }

void DrawList::AddSprite(const Sprite& sprite, const Rect& rect, Color color, float fill, FillDirection direction)
{
    // Without this, KeepRoundEnds would still show a short bar for an empty one.
    if (fill <= 0) return;
    // Clockwise filling leaves both parts at 1; it is passed on through `turn` instead.
    const Vector2 part{direction == FillDirection::Right ? fill : 1, direction == FillDirection::Up ? fill : 1};
    for (const SpriteLayer& layer : sprite.GetLayers()) {
        const Color upper = layer.colors.empty() ? color : layer.colors.front() * color;
        const Color lower = layer.colors.empty() ? color : layer.colors.back() * color;
        Quad* quad;
        if (layer.symbol) {
            quad = AddSymbol(*layer.symbol, PlaceLayer(layer, rect), upper);
            if (quad) Cut(*quad, part);
        } else if (layer.icon || layer.picture) {
            quad = AddPicture(layer, PlaceLayer(layer, rect), upper);
            if (quad) Cut(*quad, part);
        } else {
            // A box is shortened before it is added, so its corners are rounded for the shorter
            // size. Symbols and pictures are cut afterwards, together with their source.
            quad =
                AddShape(layer, KeepRoundEnds(PlaceLayer(layer, {rect.position, rect.size * part}), part, layer.radius),
                         upper, lower);
        }
        if (quad && direction == FillDirection::Clockwise) quad->turn = fill;
    }
}

Quad* DrawList::AddShape(const SpriteLayer& layer, const Rect& rect, Color upper, Color lower)
{
    constexpr float margin = 1.5f; // for smooth edges
    const auto lit = [this](Color color) { return Lerp(color, Color{1, 1, 1, color.a}, glow); };
    // The margin enlarges only the drawn area, which leaves room for the soft edge; `shape` below
    // keeps the true half size.
    Quad* quad = AddQuad(layer.rays > 0 ? Quad::Rays : Quad::Box, rect, lit(upper), lit(lower), margin + layer.blur);
    if (!quad) return nullptr;
    const Vector2 half = rect.size / 2;
    // A radius above half a side would make the corners overlap: 50 on a box of 100 by 20 becomes
    // 10.
    const float radius = std::min({layer.radius, half.x, half.y});
    quad->shape = {half.x, half.y, layer.rays > 0 ? float(layer.rays) : radius, layer.rim};
    quad->softness = layer.blur;
    return quad;
}

Quad* DrawList::AddPicture(const SpriteLayer& layer, const Rect& rect, Color color)
{
    const RenderTexture* picture = layer.picture.Get();
    const Vector2 proportions = picture ? Vector2{float(picture->width), float(picture->height)} : Vector2{1, 1};
    Quad* quad = AddQuad(Quad::Picture, FitInto(rect, proportions), color, color);
    if (!quad) return nullptr;
    // Stands for the whole image. For icons, CanvasRenderer later converts it to their place in
    // the shared texture.
    quad->shape = {0, 0, 1, 1};
    if (picture)
        _pictures.push_back({_quads.size() - 1, picture});
    else
        _icons.push_back({_quads.size() - 1, layer.icon.Get()});
    return quad;
}

Quad* DrawList::AddSymbol(const Symbol& symbol, const Rect& rect, Color color)
{
    const Rect square = FitInto(rect, {1, 1});
    return AddLetter(Engine::Get().Shared<GlyphAtlas>().Find(symbol), square.position, square.size.x, color, 0);
}

void DrawList::AddText(const TextLayout& layout, Vector2 corner, Color color, const TextOutline& outline)
{
    GlyphAtlas& atlas = Engine::Get().Shared<GlyphAtlas>();
    // All outlines are added before the first letter, so that no outline covers a neighbouring
    // letter.
    if (outline.width > 0) {
        const Color around = outline.color.WithAlpha(outline.color.a * color.a);
        for (const TextLayout::Glyph& glyph : layout.glyphs)
            AddLetter(atlas.Find(glyph.index, glyph.isBold), corner + glyph.position, glyph.size, around,
                      outline.width);
    }
    for (const TextLayout::Glyph& glyph : layout.glyphs) {
        const Color own = glyph.color ? glyph.color->WithAlpha(glyph.color->a * color.a) : color;
        AddLetter(atlas.Find(glyph.index, glyph.isBold), corner + glyph.position, glyph.size, own, 0);
    }
}

Quad* DrawList::AddLetter(const GlyphAtlas::Place& place, Vector2 position, float size, Color color, float growth)
{
    const Rect rect{position + place.shape.position * size, place.shape.size * size};
    Quad* quad = AddQuad(Quad::Letter, rect, color, color);
    if (!quad) return nullptr;
    quad->shape = {place.source.position.x, place.source.position.y, place.source.size.x, place.source.size.y};
    // The stored distances span twice `spread`, which is 16 of 56 texels, so a letter of size 28
    // has them spread over 8 units.
    quad->softness = 2 * size * DistanceField::spread / DistanceField::texelsPerSize;
    quad->growth = growth;
    return quad;
}

Quad* DrawList::AddQuad(Quad::Kind kind, const Rect& rect, Color upper, Color lower, float margin)
{
    const Vector3 center = transform.TransformPoint({rect.Center().x, rect.Center().y, 0});
    Quad quad{.xAxis = {transform.At(0, 0), transform.At(1, 0)},
              .yAxis = {transform.At(0, 1), transform.At(1, 1)},
              .center = {center.x, center.y},
              .half = rect.size / 2 + Vector2{margin, margin},
              .clipCenter = clip.Center(),
              .clipHalf = clip.size / 2,
              .clipFade = clipFade,
              .upperColor = Pack(upper.WithAlpha(upper.a * opacity)),
              .lowerColor = Pack(lower.WithAlpha(lower.a * opacity)),
              .kind = float(kind)};
    // Half the size of the upright box around the transformed quad. Turned by 45 degrees, a half
    // size of 10 by 10 reaches about 14.1 each way.
    const Vector2 reach{std::abs(quad.xAxis.x) * quad.half.x + std::abs(quad.yAxis.x) * quad.half.y,
                        std::abs(quad.xAxis.y) * quad.half.x + std::abs(quad.yAxis.y) * quad.half.y};
    const Vector2 away = quad.center - quad.clipCenter;
    const bool isClipped =
        std::abs(away.x) >= quad.clipHalf.x + reach.x || std::abs(away.y) >= quad.clipHalf.y + reach.y;
    // Tests the size without the margin, which would make an empty shape look visible.
    const bool isEmpty = rect.size.x <= 0 || rect.size.y <= 0;
    // Switching off `isCulled` keeps only clipped quads; empty ones and those whose two alphas
    // both round to 0 are still dropped.
    if ((isClipped && isCulled) || isEmpty || (quad.upperColor | quad.lowerColor) >> 24 == 0) return nullptr;
    // The pointer is valid only until the next quad is added.
    return &_quads.emplace_back(quad);
}
