#pragma once
#include <array>
#include <cstdint>
#include <vector>

/// A picture in memory.
struct Bitmap {
    using Pixel = std::array<std::uint8_t, 4>; ///< red, green, blue, alpha
    int width = 0, height = 0;
    std::vector<Pixel> pixels; ///< row after row
};
