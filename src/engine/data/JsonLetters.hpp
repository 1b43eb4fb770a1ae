#pragma once
#include <bit>
#include <cstdint>
#include <cstring>

/// How a letter is written after a backslash; the most frequent ones first. A slash is only read so.
struct JsonEscape {
    char plain, escaped;
};
inline constexpr JsonEscape jsonEscapes[] = {{'"', '"'},  {'\\', '\\'}, {'\n', 'n'}, {'\t', 't'},
                                             {'\r', 'r'}, {'\b', 'b'},  {'\f', 'f'}, {'/', '/'}};

/// Copies letters up to the first control character or `Special` one. Texts in texts hold many escapes, so this decides
/// how fast a save is read and written: it looks at eight letters at once, and writes up to eight too many.
template <char... Special> void CopyPlainLetters(const char*& from, const char* end, char*& to)
{
    constexpr std::uint64_t ones = 0x0101010101010101, highest = ones << 7;
    const auto below = [](std::uint64_t letters, int limit) { return (letters - ones * limit) & ~letters & highest; };
    static_assert(std::endian::native == std::endian::little);
    while (end - from >= 8) {
        std::uint64_t letters;
        std::memcpy(&letters, from, 8);
        std::memcpy(to, from, 8);
        // The lowest bit that is set marks the first such letter; higher ones may be wrong.
        const std::uint64_t found = (below(letters, ' ') | ... | below(letters ^ ones * std::uint8_t(Special), 1));
        const int count = std::countr_zero(found) / 8;
        from += count;
        to += count;
        if (found) return;
    }
    while (from < end && std::uint8_t(*from) >= ' ' && ((*from != Special) && ...)) *to++ = *from++;
}
