#pragma once
#include <optional>
#include <string>
#include <string_view>

/// Numbers as saves hold them: the same whatever the system's language.
struct InvariantNumber {
    /// "12.5"; very large and very small ones as "1E-05".
    static std::string Write(float value);  ///< 7 digits
    static std::string Write(double value); ///< 15 digits
    /// With a fixed number of decimals; halves go away from zero.
    static std::string WriteFixed(float value, int decimals);
    /// There may be white space around it, a sign, an exponent and "," between the digits. None when it is no number.
    static std::optional<double> Read(std::string_view text);
};
