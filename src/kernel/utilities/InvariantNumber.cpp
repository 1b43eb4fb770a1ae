/*
 * Writes and reads numbers with the standard conversions that ignore the locale, and adapts their
 * output and input to the form that saves use.
 */
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>
#include <charconv>
#include <cmath>

static std::string WriteGeneral(double value, int digits)
{
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    char text[32];
    char* const end = std::to_chars(text, std::end(text), value, std::chars_format::general, digits).ptr;
    // The conversion writes "1e-05", but the saved form has a capital E.
    std::replace(text, end, 'e', 'E');
    return {text, end};
}

std::string InvariantNumber::Write(float value) { return WriteGeneral(value, 7); }
std::string InvariantNumber::Write(double value) { return WriteGeneral(value, 15); }

std::string InvariantNumber::WriteFixed(float value, int decimals)
{
    const double unit = std::pow(10, decimals);
    char text[64];
    // Rounded beforehand, because the conversion would turn an exact 2.5 into "2", while this
    // gives "3".
    const double rounded = std::round(value * unit) / unit;
    return {text, std::to_chars(text, std::end(text), rounded, std::chars_format::fixed, decimals).ptr};
}

std::optional<double> InvariantNumber::Read(std::string_view text)
{
    const auto isSpace = [](char letter) { return letter == ' ' || (letter >= '\t' && letter <= '\r'); };
    while (!text.empty() && isSpace(text.front())) text.remove_prefix(1);
    while (!text.empty() && isSpace(text.back())) text.remove_suffix(1);
    // from_chars takes no leading plus. The plus of "+-5" stays, so that this text is refused.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);

    // Commas go only before the point: "1,234.5" is 1234.5, but "1.2,3" is refused.
    std::string digits(text.substr(0, text.find('.')));
    std::erase(digits, ',');
    digits += text.substr(std::min(text.find('.'), text.size()));
    double value = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
    // The number must fill the whole text, so "12abc" is refused, as is a value out of range.
    if (error != std::errc() || end != digits.data() + digits.size()) return std::nullopt;
    return value;
}
