/*
 * Keeps key numbers in both directions: `_keys` is the stored table, and `_inversedKeys` is built
 * from it after reading.
 */
#include "save/keys/SaveKeysMap.hpp"
#include "kernel/assets/RootDatabase.hpp"

DESCRIBE(SaveKeysMap) { FIELDS(_keys, _lastID); }

void SaveKeysMap::OnAfterRead()
{
    // Numbers up to the one just read are authored. `AddKey` gives higher ones, by which
    // `IsAuthored` tells them apart.
    _lastAuthoredID = _lastID;
    for (const int id : _keys.Keys()) _inversedKeys[*_keys.Find(id)] = id;
}

void SaveKeysMap::AddKey(const std::string& key)
{
    // With `_lastID` at 41, a new key gets 42 in both tables; a known key changes neither the
    // tables nor `_lastID`.
    if (_inversedKeys.emplace(key, _lastID + 1).second) _keys[++_lastID] = key;
}

std::optional<int> SaveKeysMap::TryGetKeyID(const std::string& key) const
{
    const auto found = _inversedKeys.find(key);
    return found == _inversedKeys.end() ? std::nullopt : std::optional(found->second);
}

void SaveKeysMap::AddKeyGlobal(const std::string& key)
{
    if (const Ref map = RootDatabase::Get<SaveKeysMap>()) map->AddKey(key);
}

std::optional<int> SaveKeysMap::TryGetKeyIDGlobal(const std::string& key)
{
    const Ref map = RootDatabase::Get<SaveKeysMap>();
    return map ? map->TryGetKeyID(key) : std::nullopt;
}

const std::string* SaveKeysMap::TryGetKeyGlobal(int id)
{
    const Ref map = RootDatabase::Get<SaveKeysMap>();
    return map ? map->TryGetKey(id) : nullptr;
}
