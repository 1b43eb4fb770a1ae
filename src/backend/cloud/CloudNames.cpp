/*
 * Converts collection names, keys and values between the form in the save and the form on the
 * server. Keys with an authored number in the `SaveKeysMap` travel as that number and are looked
 * up again on the way back. Where a translation isn't possible, the input comes back unchanged, so
 * an unknown key keeps its own name.
 */
#include "backend/cloud/CloudNames.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "save/keys/SaveKeysMap.hpp"
#include <charconv>

std::string CloudNames::Collection(std::string_view part, std::string_view category)
{
    return std::string("{").append(part).append("}").append(category);
}

CloudNames::Split CloudNames::SplitCollectionName(std::string_view collection)
{
    const std::size_t end = collection.find('}', 1);
    // "{World_2}Dorm" has its brace at 8 and splits into "World_2" and "Dorm". A name with no
    // closing brace, or with several, becomes the domain as a whole.
    if (end == collection.npos || end != collection.rfind('}')) return {std::string(collection), ""};
    return {std::string(collection.substr(1, end - 1)), std::string(collection.substr(end + 1))};
}

/// Complains of a key that is too long, once: from then on the map knows it.
static void ValidateKeySize(const std::string& key, SaveKeysMap& map)
{
    constexpr std::size_t longest = 64;
    if (key.size() <= longest) return;
    Log::Error("(CLOUD SAVE) Found key with too big size (more than 128 byte). Automatically added to key map.");
    map.AddKey(key);
}

std::string CloudNames::ToObjectKey(const std::string& saveKey)
{
    const Ref map = RootDatabase::Get<SaveKeysMap>();
    if (!map) return saveKey;
    const std::optional<int> id = map->TryGetKeyID(saveKey);
    if (!id) ValidateKeySize(saveKey, *map);
    // Numbers that are not authored are not sent, as `ToSaveKey` would refuse to translate them
    // back.
    return id && map->IsAuthored(*id) ? std::string(NumberedKeyStart) + std::to_string(*id) : saveKey;
}

std::string CloudNames::ToSaveKey(const std::string& objectKey)
{
    if (!objectKey.starts_with(NumberedKeyStart)) return objectKey;
    int id = 0;
    const char* const end = objectKey.data() + objectKey.size();
    // Characters after the number, as in "map-id-81x", make it an ordinary key.
    if (std::from_chars(objectKey.data() + NumberedKeyStart.size(), end, id).ptr != end) return objectKey;
    const Ref map = RootDatabase::Get<SaveKeysMap>();
    const std::string* const saveKey = map && map->IsAuthored(id) ? map->TryGetKey(id) : nullptr;
    return saveKey ? *saveKey : objectKey;
}

std::string CloudNames::SimpleFormatValue(std::string_view value, bool isExport)
{
    if (isExport) return value.starts_with('{') ? std::string(value) : '"' + std::string(value) + '"';
    // The length check keeps a lone quote from being cut as if it were a pair.
    const bool isQuoted = value.size() >= 2 && value.starts_with('"');
    return std::string(isQuoted ? value.substr(1, value.size() - 2) : value);
}
