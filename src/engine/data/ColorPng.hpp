#pragma once
#include <cstdint>
#include <filesystem>
#include <vector>

/// A picture from a PNG file.
struct ColorPng {
    static constexpr int channels = 4;
    int width, height;
    std::vector<std::uint8_t> pixels; ///< red, green, blue and alpha; the highest row first

    /// Throws when there is none, or it is broken.
    static ColorPng Read(const std::filesystem::path& file);
};
