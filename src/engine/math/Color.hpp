#pragma once
#include "engine/math/Interpolation.hpp"
#include <cstdint>
#include <optional>
#include <string_view>

/// sRGB colour with channels from 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Color&) const = default;
    constexpr Color operator*(const Color& other) const { return {r * other.r, g * other.g, b * other.b, a * other.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    /// From a palette value such as 0xF2CDA1.
    static constexpr Color Hex(std::uint32_t rgb, float alpha = 1)
    {
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
    }
    /// Reads "#F2CDA1" or, with alpha, "#F2CDA180"; the "#" may be left out. None for other texts.
    static std::optional<Color> Read(std::string_view text);
};

constexpr Color Lerp(const Color& from, const Color& to, float share)
{
    return {Lerp(from.r, to.r, share), Lerp(from.g, to.g, share), Lerp(from.b, to.b, share), Lerp(from.a, to.a, share)};
}
