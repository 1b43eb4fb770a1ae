/*
 * Reads six or eight hexadecimal digits as a colour and refuses other texts.
 */
#include "engine/math/Color.hpp"
#include <charconv>

std::optional<Color> Color::Read(std::string_view text)
{
    if (text.starts_with('#')) text.remove_prefix(1);
    std::uint32_t code = 0;
    const char* const end = text.data() + text.size();
    if (std::from_chars(text.data(), end, code, 16).ptr != end) return {};
    if (text.size() == 6) return Hex(code);
    // The last two digits are alpha: 80 gives 128 / 255, about 0.5.
    if (text.size() == 8) return Hex(code >> 8, float(code & 255) / 255);
    return {};
}
