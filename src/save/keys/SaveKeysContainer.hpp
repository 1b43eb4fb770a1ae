#pragma once
#include "save/ISaveable.hpp"
#include <unordered_map>
#include <unordered_set>

/// Knows the components that save into one part of the document, and writes their records at each save. A component has
/// one key at most. When two share a key, the component that was added later is saved.
class SaveKeysContainer {
public:
    virtual ~SaveKeysContainer() = default;

    const std::string* TryGetKey(const ISaveable& saveable) const;
    ISaveable* TryGetComponent(std::string_view key) const; ///< the first one with this key, or none
    /// Throws when the component has a key already.
    void AddKey(const std::string& key, ISaveable& saveable);
    void RemoveSaveable(const ISaveable& saveable);
    void ClearNull(); ///< forgets components that have ended
    /// Notes that the component has read its record: from now on, saves may replace the record.
    void SetLoaded(const ISaveable& saveable);

    void SaveAll();
    virtual bool HasSave(std::string_view key) const = 0;
    virtual void Write(const ISaveable& saveable, std::string_view key, const std::string& record,
                       std::string_view category) = 0;

private:
    struct Binding {
        Ref<ISaveable> component;
        std::string key;
    };
    void Save(ISaveable& saveable, const std::string& key);

    std::vector<Binding> _bindings;
    std::unordered_map<std::uint64_t, std::size_t> _indices; ///< positions in `_bindings`, by the ids of the components
    std::unordered_set<std::uint64_t> _loadedComponents;     ///< ids of components that have read their records
};
