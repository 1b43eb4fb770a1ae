#pragma once
#include "engine/object/Asset.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include <optional>

/// Short numbers for save keys. The cloud knows a key by its number, so authored numbers never change.
class SaveKeysMap final : public Asset {
public:
    DESCRIBED(SaveKeysMap);

    /// Gives a new key the next number.
    void AddKey(const std::string& key);
    std::optional<int> TryGetKeyID(const std::string& key) const;
    const std::string* TryGetKey(int id) const { return _keys.Find(id); }
    /// Numbers that are not authored are lost when the game ends, so nothing that is stored may use them.
    bool IsAuthored(int id) const { return id <= _lastAuthoredID; }

    // The same, with the game's own map
    static void AddKeyGlobal(const std::string& key);
    static std::optional<int> TryGetKeyIDGlobal(const std::string& key);
    static const std::string* TryGetKeyGlobal(int id);

private:
    friend class TypeBuilder<SaveKeysMap>;
    void OnAfterRead();

    EngineSerializedDictionary<int, std::string> _keys;
    int _lastID = 0; ///< the number of the newest key

    int _lastAuthoredID = 0;
    std::unordered_map<std::string, int> _inversedKeys;
};
