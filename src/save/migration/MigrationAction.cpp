/*
 * Helps migration steps to find and read entries in the JSON form of a save document. Required
 * parts of the document throw when missing, while an absent scene or value gives null.
 */
#include "save/migration/MigrationAction.hpp"

/// Throws when the object has no such member.
static Json& GetMember(Json& object, std::string_view key)
{
    if (Json* const member = object.Find(key)) return *member;
    object.Fail("no " + std::string(key));
}

Json* MigrationAction::GetSceneSavesToken(Json& document, std::string_view sceneSaveKey)
{
    Json* const scene = GetMember(document, "ScenesSaves").Find(sceneSaveKey);
    return scene ? &GetMember(*scene, "saveDatas") : nullptr;
}

Json& MigrationAction::GetExternalSavesToken(Json& document)
{
    return GetMember(GetMember(document, "ExternalSaves"), "saveDatas");
}

const Json* MigrationAction::FindValue(const Json* object, std::string_view key)
{
    const Json* const value = object ? object->Find(key) : nullptr;
    return value && !value->Is(Json::Kind::Null) ? value : nullptr;
}

std::optional<Json> MigrationAction::DeserializeToken(const Json* value)
{
    const std::string text = value && !value->Is(Json::Kind::Null) ? value->ToText() : "";
    if (text.empty()) return {};
    Json record = Json::Parse(text);
    // An entry is JSON inside a text, so it is parsed once more. A valid text such as "5" is
    // refused, too, because it is not an object.
    if (!record.Is(Json::Kind::Object)) record.Fail("no record: " + text);
    return record;
}

bool MigrationAction::TryReplaceProperty(const Json& fromObj, Json& toObj, std::string_view fromKey,
                                         std::string_view toKey)
{
    const Json* const value = fromObj.Find(fromKey);
    // Only the value is copied; the entry at `fromKey` stays in `fromObj`.
    if (value) toObj.Set(toKey, *value);
    return value;
}
