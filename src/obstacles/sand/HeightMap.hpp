#pragma once
#include "engine/math/Vector2.hpp"
#include <cstdint>
#include <vector>

/// The height of the sand on a square of 32 m: one pixel of 16 bits for each 25 cm. The rules of the game look only at
/// the upper byte, called "red". The lower byte is only there so that sand sinks smoothly.
struct HeightMap {
    static constexpr int size = 128; ///< pixels along each side
    static constexpr std::uint16_t full = 0xFFFF;

    /// Lowers the sand around a point. Position and radii are fractions of the map's side.
    struct Brush {
        Vector2 drawPosition;
        float insideRadius = 0;  ///< all sand within this radius is removed
        float outsideRadius = 0; ///< between the two radii, less and less sand is removed
        float smoothTime = 0;    ///< seconds until about two thirds of the sand to remove are gone; must be above 0
    };

    std::vector<std::uint16_t> pixels = std::vector<std::uint16_t>(size * size); ///< one row after the other

    std::uint16_t& At(int column, int row) { return pixels[row * size + column]; }
    std::uint16_t At(int column, int row) const { return pixels[row * size + column]; }
    static std::uint8_t Red(std::uint16_t pixel) { return std::uint8_t(pixel >> 8); }
    /// The height at a point, 0 to 1, interpolated between the pixels.
    float Sample(Vector2 share) const;

    /// Returns false when nothing has changed.
    bool Dig(const Brush& brush, float seconds);
    /// Lowers the sand to `limit` wherever it is higher. Returns whether anything has changed.
    bool LimitTo(const HeightMap& limit);
};
