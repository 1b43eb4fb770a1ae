#pragma once
#include <string>
#include <variant>
#include <vector>

/// Texts with numbered places for numbers and words: "{0:F1} of {1}". The forms of numbers are D2 (whole, with at least
/// two digits), F1 (one decimal) and patterns such as 00 or 0.##. "{{" and "}}" stand for braces.
struct CompositeText {
    using Argument = std::variant<float, std::string>;
    using Arguments = std::vector<Argument>;
    /// Throws std::invalid_argument when the text is wrong or names an argument that is not there.
    static std::string Format(std::string_view text, const Arguments& arguments);
};
