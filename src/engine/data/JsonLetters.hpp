#pragma once
#include <bit>
#include <cstdint>
#include <cstring>

/// How a letter is written after a backslash; the most frequent ones first. A slash is only read so.
struct JsonEscape {
    char plain, escaped;
};
inline constexpr JsonEscape jsonEscapes[] = {{'\\', '\\'}, {'"', '"'},  {'\n', 'n'}, {'\t', 't'},
                                             {'\r', 'r'},  {'\b', 'b'}, {'\f', 'f'}, {'/', '/'}};

/// Copies letters up to the first quote, backslash or control character, and where asked up to what may begin a line
/// end outside ASCII. Texts in texts hold many escapes, so this decides how fast saves are read and written: it looks
/// at eight letters at once, and writes up to eight too many.
template <bool StopsAtLineEnds> void CopyPlainLetters(const char*& from, const char* end, char*& to)
{
    constexpr std::uint64_t ones = 0x0101010101010101, highest = ones << 7;
    constexpr std::uint8_t lineEnd = 0xe2; // first byte of U+2028 and U+2029; but for one bit also of U+0085
    constexpr std::uint8_t exceptForBit = 0x20;
    static_assert(std::endian::native == std::endian::little);
    while (end - from >= 8) {
        std::uint64_t letters;
        std::memcpy(&letters, from, 8);
        std::memcpy(to, from, 8);
        // A subtraction turns the highest bit of a byte on when the byte was too small. The lowest bit that is found is
        // right; higher ones may come from a carry.
        std::uint64_t found =
            (((letters ^ ones * '"') - ones) | ((letters ^ ones * '\\') - ones) | (letters - ones * ' ')) & ~letters &
            highest;
        if (StopsAtLineEnds && letters & highest) {
            const std::uint64_t others = (letters | ones * exceptForBit) ^ ones * lineEnd;
            found |= (others - ones) & ~others & highest;
        }
        const int count = std::countr_zero(found) / 8;
        from += count;
        to += count;
        if (found) return;
    }
    const auto isPlain = [](std::uint8_t letter) {
        if (StopsAtLineEnds && (letter | exceptForBit) == lineEnd) return false;
        return letter >= ' ' && letter != '"' && letter != '\\';
    };
    while (from < end && isPlain(*from)) *to++ = *from++;
}
