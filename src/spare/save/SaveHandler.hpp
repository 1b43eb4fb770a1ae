#pragma once
#include "save/SaveService.hpp"

/// The part of a `SaveHandler` that does not depend on the type of the record.
class SaveHandlerBase : public Object {
public:
    DESCRIBED(SaveHandlerBase);

    /// Raised at each save before the record is written. Fill the record here.
    Event<> onSave;
    bool IsLoaded = false; ///< true if there was a saved record, and it has been loaded

    const std::string& Key() const { return _saveKey; }
    void SetSaveKey(const std::string& key) { _saveKey = key; }

protected:
    /// Writes the record at each save from now on. Returns null if the scene has no save service.
    SaveService* Subscribe();
    virtual void Write(SaveService& service) const = 0;

    bool _needLoadSaves = true; ///< false: each start begins with an empty record
    std::string _saveKey;

private:
    void OnSaveCallback();
    Ref<SaveService> _saveComponents;
};

/// Saves one record for the component that owns this handler, even while the component is switched off. Use `ISaveable`
/// for new components.
template <class T> class SaveHandler final : public SaveHandlerBase {
public:
    DESCRIBED(SaveHandler);
    T SaveData{};

    /// Returns false and empties `data` if there is nothing to load.
    bool LoadData(T& data)
    {
        data = {};
        if (!IsLoaded) {
            const SaveService* const service = Subscribe();
            T stored{};
            if (!service || !service->GetSaveData(_saveKey, stored) || !_needLoadSaves) return false;
            SaveData = std::move(stored);
            IsLoaded = true;
        }
        data = SaveData;
        return true;
    }

private:
    void Write(SaveService& service) const override { service.SetSaveData(_saveKey, SaveData); }
};
template <class T> void SaveHandler<T>::Describe(TypeBuilder<SaveHandler>&) {}
