#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/math/Color.hpp"
#include <vector>

/// 0 to 1 in one byte, as the graphics card reads it: a game holds half a million corners.
class Share {
public:
    constexpr Share(float value) : _byte(std::uint8_t(Clamp01(value) * 255 + 0.5f)) {}
    constexpr operator float() const { return float(_byte) / 255; }

private:
    std::uint8_t _byte;
};

/// One corner of a model. Light is computed for each vertex, and only the sun's shadow for each pixel.
struct Vertex {
    struct Paint {
        Share r = 1, g = 1, b = 1;
        constexpr Paint() = default;
        constexpr Paint(const Color& color) : r(color.r), g(color.g), b(color.b) {}
        constexpr operator Color() const { return {r, g, b}; }
    };
    Vector3 position, normal;
    Paint color;
    Share shade = 1; ///< 0 = other parts close this corner in on all sides, 1 = it is open
    Share gloss = 0;
    Share glow = 0;         ///< at 1, neither sun nor shadow changes the colour
    Share sway = 0;         ///< 0 = stands still in the wind, 1 = tip of a leaf
    std::uint8_t joint = 0; ///< index of the model's joint that carries this corner
};

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices; ///< three for each triangle, clockwise when seen from its front
    Bounds bounds;
};
