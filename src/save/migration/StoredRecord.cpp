/*
 * Edits a record that lies in the document as JSON text. The constructor parses the text into
 * _content, the getters read this copy, and Store writes it back as text under the same key. Edits
 * made through GetItems or Content reach the document only with the next Store or Set.
 */
#include "save/migration/StoredRecord.hpp"
#include "save/migration/MigrationAction.hpp"

StoredRecord::StoredRecord(Json* holder, std::string_view key)
    : _holder(holder), _key(key), _content(MigrationAction::DeserializeToken(MigrationAction::FindValue(holder, key)))
{}

StoredRecord StoredRecord::External(Json& document, std::string_view key)
{
    return {&MigrationAction::GetExternalSavesToken(document), key};
}

StoredRecord StoredRecord::InScene(Json& document, std::string_view sceneSaveKey, std::string_view key)
{
    return {MigrationAction::GetSceneSavesToken(document, sceneSaveKey), key};
}

void StoredRecord::UseDefault(std::string_view text)
{
    if (!_content) _content = Json::Parse(text);
}

const Json* StoredRecord::Find(std::string_view member) const
{
    return _content ? MigrationAction::FindValue(&*_content, member) : nullptr;
}

bool StoredRecord::GetBool(std::string_view member) const
{
    const Json* const value = Find(member);
    return value && value->AsBool();
}

int StoredRecord::GetInt(std::string_view member) const
{
    const Json* const value = Find(member);
    return value ? value->AsInt() : 0;
}

std::string StoredRecord::GetText(std::string_view member) const
{
    const Json* const value = Find(member);
    return value ? value->ToText() : "";
}

std::span<Json> StoredRecord::GetItems(std::string_view member)
{
    // Find also gives null when the whole record is missing, so the next line can use _content
    // without a check.
    if (!Find(member)) return {};
    return _content->Find(member)->Items();
}

void StoredRecord::Set(std::string_view member, Json value)
{
    // A missing record throws std::bad_optional_access here, unless UseDefault has filled it
    // before.
    _content.value().Set(member, std::move(value));
    Store();
}

void StoredRecord::Store() { _holder->Set(_key, _content.value().Write()); }
