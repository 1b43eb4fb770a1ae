#pragma once
#include "engine/math/Segment.hpp"
#include <cstdint>
#include <vector>

/// A shape, stored as the distance of each texel from its edge: stays sharp at any size, and can grow and be outlined.
/// Lengths are parts of the shape's size, y up.
struct DistanceField {
    static constexpr int texelsPerSize = 56;
    static constexpr int spread = 8; ///< how many texels away from the edge distances are still known

    /// Filled contours, which may overlap.
    static DistanceField FromContours(const std::vector<Segment>& contours);
    /// Lines with round ends.
    static DistanceField FromStrokes(const std::vector<Segment>& strokes, float thickness);

    int width = 0, height = 0;        ///< texels; 0 = nothing to see
    Vector2 corner;                   ///< the lower left one
    std::vector<std::uint8_t> texels; ///< rows from below; 0 = `spread` outside, 255 = `spread` inside
};
