#pragma once
#include "engine/data/Dictionary.hpp"
#include <span>
#include <stdexcept>
#include <variant>

/// The message names the line and, for invalid JSON, the column.
struct JsonError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// A JSON document or a part of one. It is a plain value: copies are deep, and a worker thread may hold its own.
/// Objects keep the order of their keys; numbers keep the text that they were written with.
class Json {
public:
    enum class Kind : std::uint8_t { Null, Bool, Number, Text, List, Object };
    using Member = Dictionary<Json>::Member;

    Json() = default; ///< null
    Json(bool value) : _value(value) {}
    Json(int value);
    Json(float value);
    Json(double value);
    Json(std::string text) : _value(std::move(text)) {}
    Json(std::string_view text) : Json(std::string(text)) {}
    Json(const char* text) : Json(std::string(text)) {}
    static Json List();
    static Json Object();
    /// The member's key as a text or number. Errors about this value name the member's line.
    static Json FromKey(const Member& member, Kind kind);

    enum class DoubledKeys { LastCounts, AreWrong };
    /// Throws JsonError.
    static Json Parse(std::string_view text, DoubledKeys doubledKeys = DoubledKeys::LastCounts);
    std::string Write() const;         ///< on one line, without spaces
    std::string WriteIndented() const; ///< indents each level by two spaces

    Kind GetKind() const { return Kind(_value.index()); }
    bool Is(Kind kind) const { return GetKind() == kind; }
    /// The line in the text from which it was parsed; 0 = made by code.
    int Line() const { return _line; }

    // Each of these throws JsonError when the value is of another kind.
    bool AsBool() const;
    int AsInt() const; ///< throws for a number with a fraction, too
    float AsFloat() const;
    double AsDouble() const;
    const std::string& AsText() const;
    const std::vector<Json>& Items() const; ///< of a list
    std::vector<Json>& Items();
    std::span<const Member> Members() const; ///< of an object
    /// Value of an object's member; none when there is no such key. Fast for any number of members.
    const Json* Find(std::string_view key) const;
    Json* Find(std::string_view key);
    /// Replaces the member in its place, or adds it at the end.
    Json& Set(std::string_view key, Json value);
    bool Remove(std::string_view key);

    /// The order of members does not count.
    bool operator==(const Json& other) const;

    /// Throws a JsonError that names the line of this value.
    [[noreturn]] void Fail(const std::string& problem) const;

    /// For a text, its characters; for any other value, its JSON.
    std::string ToText() const { return Is(Kind::Text) ? AsText() : Write(); }

private:
    struct NumberToken {
        std::string text;
    };

    void Read(class JsonReader& reader, DoubledKeys doubledKeys);
    std::string Write(int indent) const;
    void Write(std::string& out, int indent) const;
    std::size_t GetLength() const;
    template <class T> const T& As() const;
    template <class T> T& As();
    template <class T> T AsNumber() const;

    std::variant<std::monostate, bool, NumberToken, std::string, std::vector<Json>, Dictionary<Json>>
        _value; ///< the types must stand in the order of `Kind`: see `GetKind`
    int _line = 0;
};
