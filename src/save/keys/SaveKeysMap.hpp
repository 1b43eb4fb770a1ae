#pragma once
#include "engine/object/Asset.hpp"
#include <optional>
#include <unordered_map>

/// Short numbers for save keys. The cloud knows a key by its number, so authored numbers never change.
class SaveKeysMap final : public Asset {
public:
    DESCRIBED(SaveKeysMap);
    struct KeyID {
        int id = 0;
        std::string key;
        DESCRIBED(KeyID);
    };

    /// Gives a new key the next number.
    void AddKey(const std::string& key);
    std::optional<int> TryGetKeyID(const std::string& key) const;
    const std::string* TryGetKey(int id) const; ///< none when it is nobody's number
    /// Others are given while the game runs. They end with it, so nothing that is stored may hold them.
    bool IsAuthored(int id) const { return id <= _lastAuthoredID; }

    // Of the game's map
    static void AddKeyGlobal(const std::string& key);
    static std::optional<int> TryGetKeyIDGlobal(const std::string& key);
    static const std::string* TryGetKeyGlobal(int id);

protected:
    void OnEnabled() override;

private:
    std::vector<KeyID> _keys;
    int _lastID = 0; ///< the last number that was given

    int _lastAuthoredID = 0;
    std::unordered_map<int, std::string> _keysByID;
    std::unordered_map<std::string, int> _inversedKeys;
};
