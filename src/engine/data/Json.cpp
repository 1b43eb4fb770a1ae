/*
 * Holds a JSON value of one of six kinds, parses it from text and writes it back. Parsing goes
 * down through Read with one shared JsonReader, and each value notes its line for the messages of
 * Fail. Numbers stay text until one is asked for as int, float or double, so a number that was
 * read is written again just as it stood. Typed access goes through As, which throws when the kind
 * is another.
 */
#include "engine/data/Json.hpp"
#include "engine/data/JsonReader.hpp"
#include "engine/data/JsonText.hpp"
#include <algorithm>
#include <charconv>
#include <utility>

Json::Json(int value) { AppendJsonNumber(_value.emplace<NumberToken>().text, value); }
Json::Json(float value) { AppendJsonNumber(_value.emplace<NumberToken>().text, value); }
Json::Json(double value) { AppendJsonNumber(_value.emplace<NumberToken>().text, value); }

Json Json::List()
{
    Json json;
    json._value.emplace<std::vector<Json>>();
    return json;
}

Json Json::Object()
{
    Json json;
    json._value.emplace<Dictionary<Json>>();
    return json;
}

Json Json::FromKey(const Member& member, Kind kind)
{
    // Keys are text even where they stand for numbers. With Kind::Number the key is stored
    // unchecked, and AsInt and its like fail later if it is no number. The line is that of the
    // member's value, so such errors can still be located.
    Json json;
    json._line = member.value.Line();
    if (kind == Kind::Number)
        json._value.emplace<NumberToken>().text = member.key;
    else
        json._value = member.key;
    return json;
}

// ---- Reading

Json Json::Parse(std::string_view text, DoubledKeys doubledKeys)
{
    JsonReader reader(text);
    Json json;
    json.Read(reader, doubledKeys);
    reader.ReadEnd();
    return json;
}

void Json::Read(JsonReader& reader, DoubledKeys doubledKeys)
{
    const Kind kind = reader.Next();
    // The line is taken before the content is read, so a list or object over several lines reports
    // where it begins.
    _line = reader.Line();
    switch (kind) {
    case Kind::Null:
        return reader.ReadNull();
    case Kind::Bool:
        _value = reader.ReadBool();
        return;
    case Kind::Number:
        _value.emplace<NumberToken>().text = reader.ReadNumber();
        return;
    case Kind::Text:
        _value.emplace<std::string>(reader.ReadText());
        return;
    case Kind::List: {
        auto& items = _value.emplace<std::vector<Json>>();
        return reader.ReadList([&] { items.emplace_back().Read(reader, doubledKeys); });
    }
    case Kind::Object: {
        auto& members = _value.emplace<Dictionary<Json>>();
        // Where doubled keys are allowed, the last value wins but keeps the first one's place:
        // {"a":1,"b":2,"a":3} becomes a = 3, b = 2. The old value is reset first, because reading
        // a null stores nothing and would leave it there.
        return reader.ReadObject([&](std::string_view key) {
            if (doubledKeys == DoubledKeys::AreWrong && members.Find(key)) reader.Fail("a second " + std::string(key));
            (members[key] = Json()).Read(reader, doubledKeys);
        });
    }
    }
}

// ---- Writing

std::string Json::Write() const { return Write(-1); }
std::string Json::WriteIndented() const { return Write(0); }

std::string Json::Write(int indent) const
{
    std::string out;
    // The extra half is room for indentation and escapes, which GetLength doesn't count. It is
    // only an estimate; the string still grows when needed.
    out.reserve(GetLength() * 3 / 2); // a long text that has to move costs more than all its writing
    Write(out, indent);
    return out;
}

/// Of its compact text without any escapes.
std::size_t Json::GetLength() const
{
    // The 2 is for quotes or brackets, and the 4 below for a key's quotes, colon and comma.
    // {"a":12} gives 2 + 1 + 2 + 4 = 9 for 8 characters, as the last comma is counted too. Null
    // and bools count as 5, the length of "false".
    std::size_t length = 2;
    switch (GetKind()) {
    case Kind::Number:
        return std::get<NumberToken>(_value).text.size();
    case Kind::Text:
        return length + AsText().size();
    case Kind::List:
        for (const Json& item : Items()) length += item.GetLength() + 1;
        return length;
    case Kind::Object:
        for (const auto& [key, value] : Members()) length += key.size() + value.GetLength() + 4;
        return length;
    default:
        return 5;
    }
}

/// `indent`: levels above this value; -1 = all on one line.
void Json::Write(std::string& out, int indent) const
{
    // -1 is passed down unchanged, so nested values stay on the one line as well.
    const int inner = indent < 0 ? indent : indent + 1;
    const auto beginLine = [&out](int levels) {
        if (levels < 0) return;
        out += '\n';
        out.append(levels * 2, ' ');
    };
    // With indent 0, {"a":[1]} puts "a" behind two spaces, 1 behind four and the closing bracket
    // of the list behind two. Empty lists and objects stay on one line, as "[]" or "{}".
    const auto writeAll = [&](char open, const auto& all, const auto& writeOne, char close) {
        out += open;
        for (const auto& one : all) {
            // Comparing addresses finds the first element, so `one` must be a reference into
            // `all`, not a copy.
            if (&one != &all.front()) out += ',';
            beginLine(inner);
            writeOne(one);
        }
        if (!all.empty()) beginLine(indent);
        out += close;
    };
    switch (GetKind()) {
    case Kind::Null:
        out += "null";
        return;
    case Kind::Bool:
        out += AsBool() ? "true" : "false";
        return;
    case Kind::Number:
        out += std::get<NumberToken>(_value).text;
        return;
    case Kind::Text:
        return AppendJsonText(out, AsText());
    case Kind::List:
        return writeAll('[', Items(), [&](const Json& item) { item.Write(out, inner); }, ']');
    case Kind::Object:
        return writeAll(
            '{', Members(),
            [&](const Member& member) {
                AppendJsonText(out, member.key);
                out += indent < 0 ? ":" : ": ";
                member.value.Write(out, inner);
            },
            '}');
    }
}

// ---- Values

void Json::Fail(const std::string& problem) const
{
    throw JsonError(_line ? "line " + std::to_string(_line) + ": " + problem : problem);
}

template <class T> const T& Json::As() const
{
    if (const T* value = std::get_if<T>(&_value)) return *value;
    // These names must stand in the order of the variant's alternatives, since its index picks
    // them.
    static constexpr const char* names[] = {"null", "true or false", "a number", "a text", "a list", "an object"};
    // A temporary variant that holds a T tells which index T has.
    const std::size_t expected = decltype(_value)(std::in_place_type<T>).index();
    Fail(std::string("expected ") + names[expected] + ", found " + names[_value.index()]);
}

template <class T> T& Json::As() { return const_cast<T&>(std::as_const(*this).As<T>()); }

template <class T> T Json::AsNumber() const
{
    const std::string& token = As<NumberToken>().text;
    const char* const end = token.data() + token.size();
    T number{};
    const auto result = std::from_chars(token.data(), end, number);
    // The whole token must be used up: "1.5" read as int stops at the point and fails instead of
    // giving 1. A number too large for T fails through `ec`.
    if (result.ec != std::errc() || result.ptr != end) Fail("no fitting number: " + token);
    return number;
}

bool Json::AsBool() const { return As<bool>(); }
int Json::AsInt() const { return AsNumber<int>(); }
float Json::AsFloat() const { return AsNumber<float>(); }
double Json::AsDouble() const { return AsNumber<double>(); }
const std::string& Json::AsText() const { return As<std::string>(); }

// ---- Lists and objects

const std::vector<Json>& Json::Items() const { return As<std::vector<Json>>(); }
std::vector<Json>& Json::Items() { return As<std::vector<Json>>(); }
std::span<const Json::Member> Json::Members() const { return As<Dictionary<Json>>().Members(); }
const Json* Json::Find(std::string_view key) const { return As<Dictionary<Json>>().Find(key); }
Json* Json::Find(std::string_view key) { return As<Dictionary<Json>>().Find(key); }
// A known key gets the new value and keeps its place; a new one goes to the end. The reference
// points into the dictionary's vector, so it holds only until members are added or removed.
Json& Json::Set(std::string_view key, Json value) { return As<Dictionary<Json>>()[key] = std::move(value); }
bool Json::Remove(std::string_view key) { return As<Dictionary<Json>>().Remove(key); }

bool Json::operator==(const Json& other) const
{
    if (GetKind() != other.GetKind()) return false;
    switch (GetKind()) {
    case Kind::Null:
        return true;
    case Kind::Bool:
        return AsBool() == other.AsBool();
    case Kind::Number:
        // Numbers are compared as they are written, so 1 and 1.0 are not equal.
        return As<NumberToken>().text == other.As<NumberToken>().text;
    case Kind::Text:
        return AsText() == other.AsText();
    case Kind::List:
        return Items() == other.Items();
    case Kind::Object:
        // The order of members doesn't matter. As keys are unique within an object, equal counts
        // and a match for each member here prove that the other has no further ones.
        return Members().size() == other.Members().size() &&
               std::all_of(Members().begin(), Members().end(), [&other](const Member& member) {
                   const Json* const value = other.Find(member.key);
                   return value && *value == member.value;
               });
    }
    return false;
}
