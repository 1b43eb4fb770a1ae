#pragma once
#include <optional>
#include <string>
#include <string_view>

/// Numbers as saves hold them: the same whatever the system's language.
struct InvariantNumber {
    /// Writes numbers as "12.5", and very large or very small ones as "1E-05".
    static std::string Write(float value);  ///< rounded to 7 significant digits
    static std::string Write(double value); ///< rounded to 15 significant digits
    /// Always writes this many decimals. Halves are rounded away from zero.
    static std::string WriteFixed(float value, int decimals);
    /// Accepts white space around the number, a sign, an exponent and "," between the digits. None when the text is no
    /// number.
    static std::optional<double> Read(std::string_view text);
};
