/*
 * Water is drawn as a flat grid of soft quads, built anew for each picture. A colour is worked out
 * at each corner of the grid from the look, the place in the world, and the distances to the bank
 * and to the eye. Details smaller than a cell are therefore lost.
 */
#include "spare/player/looks/Water.hpp"
#include "engine/math/Noise.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(WaterLook)
{
    FIELDS(waterColor, waterTile, textureVisibility, farColor, farColorDistance, distortionTile, waterHeight, waterDeep,
           waterDepthParam, waterMinAlpha, borderColor, borderWidth, moveDirection);
}
DESCRIBE(WaterMaterial) { FIELDS(look); }
DESCRIBE(Water) { FIELDS(_size, _waterMaterial); }

// A look of its own comes first, then that of the material, then the defaults.
WaterLook Water::GetLook() const { return ownLook.value_or(_waterMaterial ? _waterMaterial->look : WaterLook()); }

Bounds Water::GetLocalBounds() const { return {{0, GetLook().waterHeight, 0}, {_size.x / 2, 0.1f, _size.y / 2}}; }

/// Multiplied by its alpha. Distances are metres.
static Color ColorOfWater(const WaterLook& look, Vector3 place, float fromBank, float fromEye)
{
    // Taking the drift away from the place makes the pattern travel along moveDirection. The time
    // is wrapped at 3600 so that the shift stays small enough for a float to be precise.
    const Vector2 drifted = Vector2{place.x, place.z} - look.moveDirection * float(std::fmod(Time::Now(), 3600));
    const float bend = Noise(Vector2{place.x, place.z} * look.distortionTile);
    // Noise up to 0.5 shows no ripple and from 0.8 a full one; 0.65 gives half.
    const float ripple = InverseLerp(0.5f, 0.8f, Noise(drifted * look.waterTile + Vector2{bend, bend}));
    Color color = Lerp(look.waterColor, look.farColor, InverseLerp(0, look.farColorDistance, fromEye));
    color = Lerp(color, look.textureVisibility, ripple * look.textureVisibility.a);
    // Opacity is set after the ripples are mixed in, so they do not affect it. With the default
    // look it rises from 0.5 at the bank to 0.75 at waterDeep, as 0.05 * 10 closes half of the
    // remaining gap.
    color.a =
        Lerp(look.waterMinAlpha, 1, InverseLerp(0, look.waterDeep, fromBank) * Clamp01(look.waterDepthParam * 10));
    // The limits are reversed on purpose: the share is 1 at the bank and 0 at borderWidth.
    color = Lerp(color, look.borderColor, InverseLerp(look.borderWidth, 0, fromBank));
    return color * Color{color.a, color.a, color.a};
}

void Water::AddTo(DrawQueue& queue) const
{
    constexpr float cell = 0.25f; // metres; wide waters have larger ones
    constexpr int maxCells = 48;
    if (queue.GetView().purpose != DrawQueue::Purpose::Picture) return;
    const WaterLook look = GetLook();
    // A side of 4 m gets 16 cells. Beyond 12 m the number stays at 48, so 24 m has cells of 0.5 m.
    // At least one cell is needed, because the counts are divisors below.
    const int columns = std::clamp(int(_size.x / cell), 1, maxCells),
              rows = std::clamp(int(_size.y / cell), 1, maxCells);
    std::vector<DrawQueue::SoftVertex> corners;
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            const float x = _size.x * (float(column) / float(columns) - 0.5f);
            const float z = _size.y * (float(row) / float(rows) - 0.5f);
            const Vector3 place = Owner().ToWorld({x, look.waterHeight, z});
            const float fromBank = std::min(_size.x / 2 - std::abs(x), _size.y / 2 - std::abs(z));
            corners.push_back(
                {place, 0, 0, 1, ColorOfWater(look, place, fromBank, Distance(place, queue.GetView().eye))});
        }
    // A row holds columns + 1 corners. With 16 columns the steps are 0, 1, 18 and 17, which go
    // round the cell instead of crossing it.
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column)
            for (const int step : {0, 1, columns + 2, columns + 1})
                queue.softQuads.push_back(corners[std::size_t(row * (columns + 1) + column + step)]);
}
