#pragma once
#include "engine/object/Describe.hpp"

/// Keeps the texts of the remote tables. A pinned text is used at every start in place of the remote one, until it is
/// unpinned. The game finds it through `DiNodeExternal`.
class RemoteConfigsCacheService final : public Object {
public:
    struct CachedRemoteData {
        std::string UniqueName;
        std::string JsonData;
        bool Enabled = false; ///< whether the text is pinned
        DESCRIBED(CachedRemoteData);
    };
    struct SaveData {
        std::vector<CachedRemoteData> data;
        DESCRIBED(SaveData);
    };

    void Start();

    /// `uniqueName`: the table's field in the remote configuration. Does nothing if there is already a text under this
    /// name.
    void AddRemoteCache(const std::string& uniqueName, const std::string& json);
    /// Pins or unpins the table.
    void SetCacheState(const std::string& uniqueName, bool state);
    bool GetCacheState(const std::string& uniqueName) const;
    /// Empty when there is no such table.
    std::string GetCacheJson(const std::string& uniqueName) const;

private:
    const CachedRemoteData* Find(const std::string& uniqueName) const;
    void Load();
    void Save();
    std::string WritePinned() const;

    std::vector<CachedRemoteData> _cache;
    std::string _savedText; ///< what the file holds; another write would make the game wait for the disk
};
