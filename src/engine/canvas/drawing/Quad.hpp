#pragma once
#include "engine/math/Vector2.hpp"
#include <array>
#include <cstdint>

/// One rectangle of the interface, as "canvas.glsl" reads it. Lengths are canvas units.
struct Quad {
    enum Kind { Box, Rays, Letter, Picture };

    Vector2 xAxis, yAxis; ///< axes of its own space, as directions in the canvas's space
    Vector2 center;       ///< in the canvas's space
    Vector2 half;         ///< half its size, in its own space

    /// Depends on the kind. Box: half the width and height of the box itself, radius of the corners, width of the rim
    /// (0 = filled). Rays: half the width and height, number of rays. Letter and Picture: corner and size in the
    /// texture, as shares of the texture's size.
    std::array<float, 4> shape{};

    Vector2 clipCenter, clipHalf, clipFade; ///< in the canvas's space

    std::uint32_t upperColor = 0, lowerColor = 0; ///< red in the lowest byte

    float kind = 0;
    float softness = 0; ///< Box: blur of the edge. Letter: canvas units over which its texture changes from 0 to 1
    float growth = 0;   ///< by how much a letter is made bolder
    float turn = 1;     ///< how much of the quad is drawn, clockwise from the top: 0.25 = a quarter
};
