#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

/// PNG files with one grey channel of 16 bits. Pixels stand row after row.
struct GreyPng {
    /// Throws unless there are width x height pixels.
    static std::vector<std::uint8_t> Encode(std::span<const std::uint16_t> pixels, int width, int height);
    /// None when the file is broken, or has another size or format. Size and format are checked before any pixel is
    /// read.
    static std::optional<std::vector<std::uint16_t>> Decode(std::span<const std::uint8_t> file, int width, int height);
};
