/*
 * Formats texts and numbers as JSON. A text goes through a buffer on the stack in pieces of 256
 * bytes: `CopyPlainLetters` copies runs that need no escape, and `AppendJsonEscape` takes over
 * where it stops. Numbers are formatted by `std::to_chars`, which does not depend on the locale.
 */
#include "engine/data/JsonText.hpp"
#include "engine/data/JsonLetters.hpp"
#include <algorithm>
#include <charconv>
#include <cmath>

/// Of the letter at `from`, which may also be the first byte of U+0085, U+2028 or U+2029.
static void AppendJsonEscape(const char*& from, const char* end, char*& to)
{
    for (const JsonEscape& escape : jsonEscapes) {
        if (*from != escape.plain) continue;
        *to++ = '\\';
        *to++ = escape.escaped;
        ++from;
        return;
    }
    const std::string_view rest(from, end);
    const bool isNextLine = rest.starts_with("\u0085");
    const bool isSeparator = rest.starts_with("\u2028") || rest.starts_with("\u2029");
    // `CopyPlainLetters` also stops at the first byte of letters such as U+20AC (0xe2 0x82 0xac).
    // It is copied alone, and the other two follow as plain ones.
    if (!isNextLine && !isSeparator && std::uint8_t(rest[0]) >= ' ') {
        *to++ = *from++;
        return;
    }
    const int code = isNextLine ? 0x85 : isSeparator ? 0x2028 + (rest[2] & 1) : rest[0];
    from += isNextLine ? 2 : isSeparator ? 3 : 1;
    *to++ = '\\';
    *to++ = 'u';
    for (int shift = 12; shift >= 0; shift -= 4) *to++ = "0123456789abcdef"[code >> shift & 15];
}

void AppendJsonText(std::string& out, std::string_view text)
{
    constexpr std::ptrdiff_t pieceLength = 256, longestEscape = 6;
    char piece[1 + pieceLength * longestEscape + 8];
    char* to = piece;
    *to++ = '"';
    const char *from = text.data(), *const end = from + text.size();
    while (from < end) {
        const char* const pieceEnd = from + std::min(pieceLength, end - from);
        while (true) {
            CopyPlainLetters<true>(from, pieceEnd, to);
            if (from >= pieceEnd) break;
            // It gets `end`, not `pieceEnd`, to see a line end that two pieces share; `from` may
            // then pass `pieceEnd`.
            do AppendJsonEscape(from, end, to);
            while (from < pieceEnd && (*from == '\\' || *from == '"')); // they come in rows in texts within texts
        }
        out.append(piece, to);
        to = piece;
    }
    *to++ = '"';
    out.append(piece, to);
}

void AppendJsonNumber(std::string& out, int value)
{
    char buffer[16];
    out.append(buffer, std::to_chars(buffer, std::end(buffer), value).ptr);
}

template <class Number> static void AppendJsonFloat(std::string& out, Number value)
{
    if (!std::isfinite(value)) {
        out += "null";
        return;
    }
    char buffer[32];
    char* end = std::to_chars(buffer, std::end(buffer), value).ptr;
    const auto isWhole = [](char letter) { return letter != '.' && letter != 'e'; };
    // 3.0f is formatted as "3" and becomes "3.0"; 1e20 has an exponent and stays.
    if (std::all_of(buffer, end, isWhole)) {
        *end++ = '.';
        *end++ = '0';
    }
    out.append(buffer, end);
}

void AppendJsonNumber(std::string& out, float value) { AppendJsonFloat(out, value); }
void AppendJsonNumber(std::string& out, double value) { AppendJsonFloat(out, value); }
