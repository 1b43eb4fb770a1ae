/*
 * Reads and lowers the heights of a sand map. Dig lets the pixels under a brush sink a share of
 * the way at each call, LimitTo cuts them off at a second map, and neither raises sand.
 */
#include "obstacles/sand/HeightMap.hpp"

float HeightMap::Sample(Vector2 share) const
{
    // Values belong to the centres of pixels: a share of 0.5 becomes 63.5, halfway between pixels
    // 63 and 64.
    const float x = std::clamp(share.x * size - 0.5f, 0.0f, size - 1.0f);
    const float y = std::clamp(share.y * size - 0.5f, 0.0f, size - 1.0f);
    // At the far edge, 127 gives column 126 with a weight of 1, so `column + 1` stays inside the
    // map.
    const int column = std::min(int(x), size - 2), row = std::min(int(y), size - 2);
    const auto along = [&](int line) { return Lerp(At(column, line), At(column + 1, line), x - float(column)); };
    return Lerp(along(row), along(row + 1), y - float(row)) / full;
}

bool HeightMap::Dig(const Brush& brush, float seconds)
{
    const Vector2 center = brush.drawPosition * size - Vector2{0.5f, 0.5f};
    const float inside = brush.insideRadius * size, outside = std::max(brush.outsideRadius * size, inside);
    const float kept = std::exp(-seconds / brush.smoothTime);
    const auto first = [&](float middle) { return std::max(int(std::ceil(middle - outside)), 0); };
    const auto last = [&](float middle) { return std::min(int(std::floor(middle + outside)), size - 1); };

    bool hasChanged = false;
    for (int row = first(center.y); row <= last(center.y); ++row)
        for (int column = first(center.x); column <= last(center.x); ++column) {
            const float distance = Distance({float(column), float(row)}, center);
            const float slope = distance >= outside ? 1 : InverseLerp(inside, outside, distance);
            const auto bottom = std::uint16_t(slope * slope * (3 - 2 * slope) * full);
            std::uint16_t& pixel = At(column, row);
            if (pixel <= bottom) continue;
            // Cutting off the fraction lets the sand arrive at the bottom: a rest of 1, of which
            // 0.9 is kept, becomes 0.
            pixel = std::uint16_t(bottom + int(float(pixel - bottom) * kept));
            hasChanged = true;
        }
    return hasChanged;
}

bool HeightMap::LimitTo(const HeightMap& limit)
{
    bool wasHigher = false;
    for (std::size_t i = 0; i < pixels.size(); ++i) {
        // Only the upper byte counts for the result: 0x1280 limited to 0x1210 is lowered, but not
        // reported.
        wasHigher |= Red(pixels[i]) > Red(limit.pixels[i]);
        pixels[i] = std::min(pixels[i], limit.pixels[i]);
    }
    return wasHigher;
}
