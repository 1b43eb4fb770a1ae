#pragma once
#include "engine/math/Vector2.hpp"
#include <cstdint>
#include <vector>

/// How high sand lies on a square of 32 m, in 16 bits for each quarter of a metre. The rules look only at the upper
/// byte, the "red" one; the lower one lets sand sink by less than a step in a frame.
struct HeightMap {
    static constexpr int size = 128; ///< pixels along each side
    static constexpr std::uint16_t full = 0xFFFF;

    /// What lowers the sand. Places and radii are shares of the map.
    struct Brush {
        Vector2 drawPosition;
        float insideRadius = 0;  ///< within it all sand goes
        float outsideRadius = 0; ///< from there to here, less and less
        float smoothTime = 0;    ///< seconds in which about two thirds of that go; above 0
    };

    std::vector<std::uint16_t> pixels = std::vector<std::uint16_t>(size * size); ///< row after row

    std::uint16_t& At(int column, int row) { return pixels[row * size + column]; }
    std::uint16_t At(int column, int row) const { return pixels[row * size + column]; }
    static std::uint8_t Red(std::uint16_t pixel) { return std::uint8_t(pixel >> 8); }
    /// The height at a place, 0 to 1, blended between the middles of the pixels.
    float Sample(Vector2 share) const;

    /// Never raises sand. False when nothing has changed.
    bool Dig(const Brush& brush, float seconds);
    /// Cuts off what stands higher than in the other map. False when nothing did.
    bool LimitTo(const HeightMap& limit);
};
