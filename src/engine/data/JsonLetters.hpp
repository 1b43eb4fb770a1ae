#pragma once
#include <bit>
#include <cstdint>
#include <cstring>

/// A letter, and how it is written after a backslash. The most frequent ones come first. "\/" is understood, but never
/// written.
struct JsonEscape {
    char plain, escaped;
};
inline constexpr JsonEscape jsonEscapes[] = {{'\\', '\\'}, {'"', '"'},  {'\n', 'n'}, {'\t', 't'},
                                             {'\r', 'r'},  {'\b', 'b'}, {'\f', 'f'}, {'/', '/'}};

/// Copies letters up to the first quote, backslash or control character. With `StopsAtLineEnds`, also stops at a byte
/// that may begin the line end U+0085, U+2028 or U+2029. Writes eight letters at a time, so `to` needs room for eight
/// more than are copied.
template <bool StopsAtLineEnds> void CopyPlainLetters(const char*& from, const char* end, char*& to)
{
    constexpr std::uint64_t ones = 0x0101010101010101, highest = ones << 7;
    constexpr std::uint8_t lineEnd = 0xe2; // first byte of U+2028 and U+2029; that of U+0085 differs in one bit
    constexpr std::uint8_t exceptForBit = 0x20;
    static_assert(std::endian::native == std::endian::little);
    while (end - from >= 8) {
        std::uint64_t letters;
        std::memcpy(&letters, from, 8);
        std::memcpy(to, from, 8);
        // In a byte that must not be copied, a subtraction goes below 0, which sets the highest bit. It then borrows
        // from the next byte, where the bit may be wrong. So only the first bit found counts.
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
