/*
 * Converts table cells to values strictly: text left over after a number, or a number that is too
 * large, throws with the whole cell in the message. The target is assigned only after all checks,
 * so a failed read leaves it unchanged. `float` is read through `double`, and an enum by its name
 * first and as a whole number second.
 */
#include "config/tables/CellText.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>
#include <charconv>
#include <cmath>

[[noreturn]] static void FailToRead(const std::string& text, const char* kind)
{
    throw std::invalid_argument("'" + text + "' is no " + kind);
}

static std::string_view TrimCell(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n\v\f";
    // For a cell of three blanks, `first` becomes 3 and the count wraps around to a huge number,
    // which `substr` cuts to an empty text.
    const std::size_t first = std::min(text.find_first_not_of(blanks), text.size());
    return text.substr(first, text.find_last_not_of(blanks) + 1 - first);
}

std::string CellText::Write(float value) { return InvariantNumber::Write(value); }
std::string CellText::Write(double value) { return InvariantNumber::Write(value); }

void CellText::Read(const std::string& text, bool& value)
{
    std::string word(TrimCell(text));
    std::transform(word.begin(), word.end(), word.begin(), [](char c) { return c >= 'A' && c <= 'Z' ? c + 32 : c; });
    if (word != "true" && word != "false") FailToRead(text, "True or False");
    value = word == "true";
}

void CellText::Read(const std::string& text, int& value)
{
    std::string_view digits = TrimCell(text);
    // `std::from_chars` accepts no plus sign. "+5" becomes "5", while "+-5" keeps its plus and is
    // refused.
    if (digits.starts_with('+') && !digits.starts_with("+-")) digits.remove_prefix(1);
    const char* const end = digits.data() + digits.size();
    int number = 0;
    const auto [stop, error] = std::from_chars(digits.data(), end, number);
    // `stop` must reach the end, or "12a" would be read as 12.
    if (error != std::errc() || stop != end) FailToRead(text, "whole number");
    value = number;
}

void CellText::Read(const std::string& text, double& value)
{
    const auto number = InvariantNumber::Read(text);
    if (!number || !std::isfinite(*number)) FailToRead(text, "number");
    value = *number;
}

void CellText::Read(const std::string& text, float& value)
{
    double number = 0;
    Read(text, number);
    // Checked again after narrowing: 1e39 is finite as a `double` but not as a `float`.
    if (!std::isfinite(float(number))) FailToRead(text, "number");
    value = float(number);
}

int CellText::ReadEnum(std::span<const EnumName> names, const std::string& text)
{
    for (const EnumName& name : names)
        if (name.name == text) return name.value;
    // Names must match exactly, including case and blanks. A text with a digit is tried as a
    // number, and "7" gives 7 even if no name has that value.
    if (text.find_first_of("0123456789") == text.npos) FailToRead(text, "known name");
    int value = 0;
    Read(text, value);
    return value;
}
