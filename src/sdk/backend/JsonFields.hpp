#pragma once
#include "engine/data/Json.hpp"
#include <optional>

/// Reads the members of a JSON object that came from the network. Names may differ in capital and small letters. A
/// missing or null member reads as empty; a member of the wrong type throws JsonError. The object must outlive its
/// `JsonFields`.
class JsonFields {
public:
    explicit JsonFields(const Json& object) : _object(object) {}

    const Json& Any(std::string_view name) const;  ///< null when the member is missing
    std::string Text(std::string_view name) const; ///< returns a number as its digits
    std::string RequiredText(std::string_view name) const;
    bool Flag(std::string_view name) const;
    std::optional<int> Int(std::string_view name) const;
    std::optional<double> Number(std::string_view name) const;
    /// Reads a moment such as "2025-03-01T12:00:00Z" as seconds since 1970; 0 when it is missing.
    double Date(std::string_view name) const;
    const std::vector<Json>& List(std::string_view name) const;

private:
    const Json& _object;
};

// For writing such objects
Json JsonObject(std::initializer_list<Json::Member> members);
Json JsonList(std::vector<Json> items);
Json JsonDate(double secondsSince1970);
