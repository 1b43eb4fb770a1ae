#pragma once
#include "engine/math/Segment.hpp"
#include <cstdint>
#include <vector>

/// The shape of a letter or `Symbol`, stored as a small picture. Each texel holds its distance from the shape's edge.
/// So the shape stays sharp at any size, and can be made bolder or outlined. Lengths are shares of the font size or of
/// the symbol's side; y up.
struct DistanceField {
    static constexpr int texelsPerSize = 56;
    static constexpr int spread = 8; ///< distances are stored up to this many texels from the edge

    /// A shape that fills these contours. They may overlap.
    static DistanceField FromContours(const std::vector<Segment>& contours);
    /// A shape made of lines with round ends.
    static DistanceField FromStrokes(const std::vector<Segment>& strokes, float thickness);

    int width = 0, height = 0;        ///< texels; 0 = nothing to see
    Vector2 corner;                   ///< where the lower left texel begins
    std::vector<std::uint8_t> texels; ///< lowest row first; 0 = `spread` texels outside the edge, 255 = `spread` inside
};
