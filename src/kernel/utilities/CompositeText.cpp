/*
 * Fills numbered places in a text with numbers and words. `Format` copies plain characters, finds
 * each place and hands its argument and form to `WriteArgument`. That one reduces every form of a
 * number to counts of digits and decimals for `WriteNumber`.
 */
#include "kernel/utilities/CompositeText.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

static int ReadDigits(std::string_view text, int fallback)
{
    int value = fallback;
    // Without leading digits, or with a number too large for int, `value` keeps the fallback.
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

/// Writes at least so many digits before the point, and leaves out the optional decimals when they are 0.
static std::string WriteNumber(float value, int digits, int decimals, int optionalDecimals)
{
    std::string text = InvariantNumber::WriteFixed(std::abs(value), decimals + optionalDecimals);
    // With two optional decimals "2.50" becomes "2.5", and "2.00" becomes "2." and then loses its
    // point below. The count keeps required decimals and whole digits untouched.
    for (; optionalDecimals > 0 && text.back() == '0'; --optionalDecimals) text.pop_back();
    if (text.back() == '.') text.pop_back();
    // Counts only the digits before the point: 7 with two digits gives "07".
    const int missing = digits - int(std::min(text.find('.'), text.size()));
    text.insert(0, std::max(missing, 0), '0');
    // So -0.04 with one decimal is "0.0" and not "-0.0".
    const bool isZero = text.find_first_not_of("0.") == text.npos;
    return value < 0 && !isZero ? "-" + text : text;
}

static std::string WriteArgument(const CompositeText::Argument& argument, std::string_view form)
{
    // Words ignore the form.
    if (const auto* word = std::get_if<std::string>(&argument)) return *word;
    const float number = std::get<float>(argument);
    if (form.empty()) return InvariantNumber::Write(number);
    if (form[0] == 'D') return WriteNumber(number, ReadDigits(form.substr(1), 1), 0, 0);
    if (form[0] == 'F') return WriteNumber(number, 1, ReadDigits(form.substr(1), 2), 0);
    // "00.0#" has three zeros, one of them after the point: two digits, one decimal and one
    // optional decimal.
    const std::string_view decimals = form.substr(std::min(form.find('.'), form.size()));
    const auto count = [](std::string_view part, char letter) {
        return int(std::count(part.begin(), part.end(), letter));
    };
    return WriteNumber(number, count(form, '0') - count(decimals, '0'), count(decimals, '0'), count(decimals, '#'));
}

std::string CompositeText::Format(std::string_view text, const Arguments& arguments)
{
    std::string result;
    while (!text.empty()) {
        const bool isBrace = text[0] == '{' || text[0] == '}';
        // A doubled brace yields one brace and uses up two characters.
        if (!isBrace || text.substr(1).starts_with(text[0])) {
            result += text[0];
            text.remove_prefix(isBrace ? 2 : 1);
            continue;
        }
        // In "{0:F1}" the colon is at 2 and the end at 5, so the index is 0 and the form "F1". A
        // colon after the end belongs to later text and is ignored.
        const std::size_t end = text.find('}'), colon = std::min(text.find(':'), end);
        // A single "}" gets -1 and is refused like a missing number.
        const int index = text[0] == '{' ? ReadDigits(text.substr(1, colon - 1), -1) : -1;
        if (end == text.npos || index < 0 || index >= int(arguments.size()))
            throw std::invalid_argument("Wrong place for a value in: " + std::string(text));
        result += WriteArgument(arguments[index], colon < end ? text.substr(colon + 1, end - colon - 1) : "");
        text.remove_prefix(end + 1);
    }
    return result;
}
