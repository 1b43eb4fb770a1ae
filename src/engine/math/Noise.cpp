/*
 * Gives each whole-numbered corner a fixed pseudo-random height and blends the four corners around
 * a place.
 */
#include "engine/math/Noise.hpp"
#include "engine/math/Interpolation.hpp"
#include <cstdint>

static float CornerNoise(int x, int y)
{
    std::uint32_t mix = std::uint32_t(x) * 73856093u ^ std::uint32_t(y) * 19349663u;
    mix = (mix ^ mix >> 16) * 0x7feb352du;
    mix = (mix ^ mix >> 15) * 0x846ca68bu;
    // Keeps the upper 24 bits, which a float holds exactly, so the result stays below 1.
    return float((mix ^ mix >> 16) >> 8) / float(1 << 24);
}

float Noise(Vector2 place)
{
    const Vector2 corner{std::floor(place.x), std::floor(place.y)}, inCell = place - corner;
    // Flat at 0 and 1, so that neighbouring cells join without a crease.
    const auto smooth = [](float share) { return share * share * (3 - 2 * share); };
    const int x = int(corner.x), y = int(corner.y);
    const float across = smooth(inCell.x), up = smooth(inCell.y);
    return Lerp(Lerp(CornerNoise(x, y), CornerNoise(x + 1, y), across),
                Lerp(CornerNoise(x, y + 1), CornerNoise(x + 1, y + 1), across), up);
}
