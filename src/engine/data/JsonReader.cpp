/*
 * Walks a JSON text with one pointer, `_at`, and hands out values as they pass. `Next` looks at
 * one letter to tell the kind; the matching Read function then moves past the value and calls
 * `Fail` at the first letter that does not fit. Numbers and texts without escapes come back as
 * views into the source, so the source must outlive them. Texts with escapes are decoded into a
 * buffer that the next such text overwrites.
 */
#include "engine/data/JsonReader.hpp"
#include "engine/data/JsonLetters.hpp"
#include <algorithm>
#include <charconv>

JsonReader::JsonReader(std::string_view text) : _at(text.data()), _end(_at + text.size()), _lineStart(_at)
{
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF"; // editors write it
    // `_lineStart` moves along, so that the first letter after the mark is in column 1.
    if (text.starts_with(byteOrderMark)) _lineStart = _at += byteOrderMark.size();
}

void JsonReader::Fail(const std::string& problem) const
{
    // The column counts bytes, not letters, and begins at 1.
    throw JsonError("line " + std::to_string(_line) + ", column " + std::to_string(_at - _lineStart + 1) + ": " +
                    problem);
}

void JsonReader::TakeWord(std::string_view word)
{
    SkipSpace();
    if (!std::string_view(_at, _end).starts_with(word)) Fail("expected " + std::string(word));
    _at += word.size();
}

void JsonReader::Enter(char bracket)
{
    Take(bracket);
    // `Skip` calls itself for each level, so this limit keeps a deeply nested text from using up
    // the stack.
    if (++_depth > deepest) Fail("more than " + std::to_string(deepest) + " levels");
}

void JsonReader::ReadEnd()
{
    SkipSpace();
    if (_at < _end) Fail("expected the end");
}

Json::Kind JsonReader::Next()
{
    SkipSpace();
    switch (Peek()) {
    case 'n':
        return Json::Kind::Null;
    case 't':
    case 'f':
        return Json::Kind::Bool;
    case '"':
        return Json::Kind::Text;
    case '[':
        return Json::Kind::List;
    case '{':
        return Json::Kind::Object;
    default:
        return Json::Kind::Number; // or nothing that JSON knows, which shows when it is read
    }
}

void JsonReader::Skip()
{
    switch (Next()) {
    case Json::Kind::Null:
        return ReadNull();
    case Json::Kind::Bool:
        ReadBool();
        return;
    case Json::Kind::Number:
        ReadNumber();
        return;
    case Json::Kind::Text:
        ReadText();
        return;
    case Json::Kind::List:
        return ReadList([this] { Skip(); });
    case Json::Kind::Object:
        return ReadObject([this](std::string_view) { Skip(); });
    }
}

bool JsonReader::ReadBool()
{
    const bool isTrue = Next() == Json::Kind::Bool && Peek() == 't';
    TakeWord(isTrue ? "true" : "false");
    return isTrue;
}

std::string_view JsonReader::ReadNumber()
{
    SkipSpace();
    const char* const from = _at;
    const auto takeDigits = [this] {
        if (Peek() < '0' || Peek() > '9') Fail("expected a value");
        while (Peek() >= '0' && Peek() <= '9') ++_at;
    };
    if (Peek() == '-') ++_at;
    if (Peek() == '0')
        ++_at;
    else
        takeDigits();
    if (Peek() == '.') {
        ++_at;
        takeDigits();
    }
    if (Peek() == 'e' || Peek() == 'E') {
        ++_at;
        if (Peek() == '+' || Peek() == '-') ++_at;
        takeDigits();
    }
    return {from, _at};
}

// ---- Texts

std::string_view JsonReader::ReadText()
{
    Take('"');
    const char* const from = _at;
    while (_at < _end && *_at != '"' && *_at != '\\' && std::uint8_t(*_at) >= ' ') ++_at;
    return Peek() == '"' ? std::string_view(from, _at++) : Decode(from);
}

/// Goes on at the first escape. No text grows by decoding, so one buffer is long enough for all that follow.
std::string_view JsonReader::Decode(const char* from)
{
    // The 8 more are for `CopyPlainLetters`, whose last write may reach beyond the decoded text.
    if (!_decoded) _decoded = std::make_unique_for_overwrite<char[]>(_end - from + 8);
    char* to = std::copy(from, static_cast<const char*>(_at), _decoded.get());
    while (Peek() == '\\') {
        do DecodeEscape(to);
        while (Peek() == '\\'); // they come in rows in texts within texts
        CopyPlainLetters<false>(_at, _end, to);
    }
    if (Peek() != '"') Fail(_at < _end ? "control character in a text" : "the text does not end");
    ++_at;
    return {_decoded.get(), to};
}

void JsonReader::DecodeEscape(char*& to)
{
    ++_at;
    for (const JsonEscape& escape : jsonEscapes) {
        if (Peek() != escape.escaped) continue;
        ++_at;
        *to++ = escape.plain;
        return;
    }
    const auto isHalf = [](unsigned code, unsigned first) { return code >= first && code < first + 0x400; };
    unsigned code = ReadHex();
    if (isHalf(code, 0xd800) && Peek() == '\\') {
        const char* const next = _at++;
        const unsigned second = ReadHex();
        if (isHalf(second, 0xdc00))
            code = 0x10000 + ((code - 0xd800) << 10) + (second - 0xdc00);
        else
            _at = next;
    }
    if (isHalf(code, 0xd800) || isHalf(code, 0xdc00)) code = 0xfffd; // without its other half

    // `following` counts the bytes after the first. For U+00E9 it is 1: 0x780 >> 1 | 0xe9 >> 6 is
    // 0x3c3, which `char` cuts to 0xc3, and the loop adds 0x80 | 0x29 = 0xa9.
    const int following = code < 0x80 ? 0 : code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    *to++ = char(following ? 0x780 >> following | code >> 6 * following : code);
    for (int i = following - 1; i >= 0; --i) *to++ = char(0x80 | (code >> 6 * i & 0x3f));
}

/// Of "u00e9".
unsigned JsonReader::ReadHex()
{
    unsigned code = 0;
    const bool isComplete = Peek() == 'u' && _end - _at >= 5;
    // `from_chars` stops at the first letter that is no hex digit, so its end shows whether all
    // four were digits.
    if (!isComplete || std::from_chars(_at + 1, _at + 5, code, 16).ptr != _at + 5) Fail("unknown escape");
    _at += 5;
    return code;
}
