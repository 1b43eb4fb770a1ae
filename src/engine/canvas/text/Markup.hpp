#pragma once
#include "engine/math/Color.hpp"
#include <optional>
#include <string_view>
#include <vector>

/// A part of a text in which all letters look the same.
struct TextRun {
    std::string_view text;
    bool isBold = false;
    float size = 0; ///< 0 = the font size of the whole text
    std::optional<Color> color = {};
};

/// Splits a text at the tags <b>, <size=30> and <color=#00B3FF> or <color=green>. Any other tag stays in the text.
std::vector<TextRun> ReadMarkup(std::string_view text);
