#pragma once
#include "engine/data/Json.hpp"
#include <memory>

/// Walks through a JSON text from value to value without building a document. Throws JsonError.
class JsonReader {
public:
    explicit JsonReader(std::string_view text);

    Json::Kind Next(); ///< returns the kind of the next value, but doesn't read the value yet
    int Line() const { return _line; }

    void ReadNull() { TakeWord("null"); }
    bool ReadBool();
    /// The number as the text writes it.
    std::string_view ReadNumber();
    /// Valid until the next text is read.
    std::string_view ReadText();
    /// Calls `readItem()` for each item; `readItem` has to read or skip the item.
    template <class ReadItem> void ReadList(const ReadItem& readItem);
    /// Calls `readValue(key)` for each member; `readValue` has to read or skip the value. The key is valid until the
    /// next text is read.
    template <class ReadValue> void ReadObject(const ReadValue& readValue);
    void Skip();
    /// Throws when anything but white space follows.
    void ReadEnd();
    /// Throws a JsonError that names this place.
    [[noreturn]] void Fail(const std::string& problem) const;

private:
    static constexpr int deepest = 500; ///< how deep lists and objects may be nested

    char Peek() const { return _at < _end ? *_at : '\0'; }
    void SkipSpace();
    bool TryTake(char expected);
    void Take(char expected);
    void TakeWord(std::string_view word);
    void Enter(char bracket);
    std::string_view Decode(const char* from);
    void DecodeEscape(char*& to);
    unsigned ReadHex();

    const char *_at, *const _end;
    const char* _lineStart;
    int _line = 1, _depth = 0;
    std::unique_ptr<char[]> _decoded;
};

inline void JsonReader::SkipSpace()
{
    for (; _at < _end && std::uint8_t(*_at) <= ' '; ++_at) {
        if (*_at == '\n') {
            ++_line;
            _lineStart = _at + 1;
        } else if (*_at != ' ' && *_at != '\t' && *_at != '\r')
            return;
    }
}

inline bool JsonReader::TryTake(char expected)
{
    SkipSpace();
    if (Peek() != expected) return false;
    ++_at;
    return true;
}

inline void JsonReader::Take(char expected)
{
    if (!TryTake(expected)) Fail(std::string("expected ") + expected);
}

template <class ReadItem> void JsonReader::ReadList(const ReadItem& readItem)
{
    Enter('[');
    if (!TryTake(']')) {
        do readItem();
        while (TryTake(','));
        Take(']');
    }
    --_depth;
}

template <class ReadValue> void JsonReader::ReadObject(const ReadValue& readValue)
{
    Enter('{');
    if (!TryTake('}')) {
        do {
            const std::string_view key = ReadText();
            Take(':');
            readValue(key);
        } while (TryTake(','));
        Take('}');
    }
    --_depth;
}
