#pragma once
#include "engine/data/Json.hpp"
#include <optional>

/// Lets a migration step read and edit a record that is stored as a text. A missing record reads like an empty one; a
/// broken one throws.
class StoredRecord {
public:
    /// `holder`: the JSON object that has the record under `key`, or none. It must outlive the `StoredRecord`.
    StoredRecord(Json* holder, std::string_view key);
    static StoredRecord External(Json& document, std::string_view key);
    static StoredRecord InScene(Json& document, std::string_view sceneSaveKey, std::string_view key);

    explicit operator bool() const { return _content.has_value(); }
    /// Fills a missing record from this text. Only `Store` writes the record into the document.
    void UseDefault(std::string_view text);

    bool Has(std::string_view member) const { return Find(member); }
    // A missing or null member gives false, 0 or an empty text; one of another kind throws.
    bool GetBool(std::string_view member) const;
    int GetInt(std::string_view member) const;
    std::string GetText(std::string_view member) const;
    /// The items of a list, to be edited in place; empty when there is no such list.
    std::span<Json> GetItems(std::string_view member);
    Json* Content() { return _content ? &*_content : nullptr; }

    /// Changes a member, then calls `Store`.
    void Set(std::string_view member, Json value);
    void Store();

private:
    const Json* Find(std::string_view member) const;

    Json* _holder;
    std::string _key;
    std::optional<Json> _content;
};
