/*
 * Reads the fields of a JSON object and builds objects, lists and dates to send. The readers find
 * their field through `Any`, which ignores case and returns a null value for a missing field. So
 * missing and null count as the same: most readers give an empty or default result, while
 * `RequiredText` throws.
 */
#include "sdk/backend/JsonFields.hpp"
#include <cctype>
#include <ctime>

const Json& JsonFields::Any(std::string_view name) const
{
    // It is static because the caller gets a reference to it.
    static const Json none;
    const auto small = [](unsigned char letter) { return std::tolower(letter); };
    // If two names differ only in case, the first one wins.
    for (const Json::Member& member : _object.Members())
        if (std::ranges::equal(member.key, name, {}, small, small)) return member.value;
    return none;
}

std::string JsonFields::Text(std::string_view name) const
{
    const Json& value = Any(name);
    if (value.Is(Json::Kind::Null)) return {};
    // An id may come as a number, too; it is then returned as it is written in JSON.
    return value.Is(Json::Kind::Number) ? value.Write() : value.AsText();
}

std::string JsonFields::RequiredText(std::string_view name) const
{
    std::string text = Text(name);
    if (text.empty()) throw JsonError('"' + std::string(name) + "\" is missing");
    return text;
}

bool JsonFields::Flag(std::string_view name) const
{
    const Json& value = Any(name);
    return !value.Is(Json::Kind::Null) && value.AsBool();
}

std::optional<int> JsonFields::Int(std::string_view name) const
{
    const Json& value = Any(name);
    // None keeps a missing number apart from a real 0.
    return value.Is(Json::Kind::Null) ? std::nullopt : std::optional(value.AsInt());
}

std::optional<double> JsonFields::Number(std::string_view name) const
{
    const Json& value = Any(name);
    return value.Is(Json::Kind::Null) ? std::nullopt : std::optional(value.AsDouble());
}

// Returns seconds since 1970 in UTC, or 0 without a date. "1970-01-02T02:00:00.5+02:00" gives
// 86400: the fraction is skipped, and the zone's 7200 seconds are taken off.
double JsonFields::Date(std::string_view name) const
{
    const std::string text = Text(name);
    if (text.empty()) return 0;
    // The zeros make a date without a time mean midnight.
    std::tm parts{};
    const char* rest = strptime(text.c_str(), "%Y-%m-%d", &parts);
    if (rest && *rest) rest = strptime(rest, "T%H:%M:%S", &parts);
    if (!rest) Any(name).Fail("no date");
    while (*rest == '.' || std::isdigit(static_cast<unsigned char>(*rest))) ++rest;
    // The offset stays 0 when the text names no zone, which is then read as UTC.
    std::tm zone{};
    if (*rest && !strptime(rest, "%z", &zone)) Any(name).Fail("no time zone");
    return double(timegm(&parts) - zone.tm_gmtoff);
}

const std::vector<Json>& JsonFields::List(std::string_view name) const
{
    static const std::vector<Json> none;
    const Json& value = Any(name);
    return value.Is(Json::Kind::Null) ? none : value.Items();
}

Json JsonObject(std::initializer_list<Json::Member> members)
{
    Json object = Json::Object();
    for (const Json::Member& member : members) object.Set(member.key, member.value);
    return object;
}

Json JsonList(std::vector<Json> items)
{
    Json list = Json::List();
    list.Items() = std::move(items);
    return list;
}

Json JsonDate(double secondsSince1970)
{
    // Fractions of a second are cut off: 86400.9 becomes "1970-01-02T00:00:00Z".
    const auto moment = std::time_t(secondsSince1970);
    std::tm parts{};
    // The "Z" below is true only because this splits the moment in UTC, not in local time.
    gmtime_r(&moment, &parts);
    char text[32] = "";
    std::strftime(text, sizeof text, "%Y-%m-%dT%H:%M:%SZ", &parts);
    return text;
}
