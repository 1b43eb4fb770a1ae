/*
 * Draws a dune's outline as a height map: a pixel inside gets its height from its distance to the
 * edge, lowered where it lies between two crests.
 */
#include "obstacles/sand/SandShape.hpp"
#include "engine/math/Noise.hpp"
#include "engine/render/models/Profile.hpp"
#include "obstacles/sand/SandPlane.hpp"

DESCRIBE(SandShape) { FIELDS(outline, rim, bumps, seed); }

/// Returns 1 on a crest and 0 between two. Crests run across the wind and meander.
static float DuneCrestAt(Vector2 place, int seed)
{
    constexpr Vector2 wind{0.27f, 0.17f}; // crests a metre
    constexpr float bendsPerMetre = 0.3f, windwardShare = 0.68f;
    const float bend = Noise(place * bendsPerMetre + Vector2{7.3f, 3.1f} * float(seed));
    const float phase = Repeat(Dot(place, wind) + bend, 1);
    // The windward side is long, the lee side steep: phase 0.34 gives 0.34 / 0.68 = 0.5, and so
    // does 0.84 with 0.16 / 0.32.
    return std::min(phase / windwardShare, (1 - phase) / (1 - windwardShare));
}

HeightMap SandShape::Draw(Vector2 stretch) const
{
    HeightMap map;
    if (IsEmpty()) return map;
    for (int row = 0; row < HeightMap::size; ++row)
        for (int column = 0; column < HeightMap::size; ++column) {
            const Vector2 place = Vector2{float(column) + 0.5f, float(row) + 0.5f} * SandPlane::voxelSize * stretch;
            const float depth = -DistanceTo(outline, place);
            if (depth <= 0) continue;
            // With a rim of 0.8, a depth of 0.4 gives foot 0.5 and so 1 - 0.25 = 0.75 of the
            // height.
            const float foot = rim > 0 ? 1 - Clamp01(depth / rim) : 0;
            const float back = 1 - bumps * (1 - DuneCrestAt(place, seed));
            map.At(column, row) = std::uint16_t(Clamp01((1 - foot * foot) * back) * HeightMap::full);
        }
    return map;
}
