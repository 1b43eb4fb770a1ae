#pragma once
#include "save/SaveService.hpp"

/// The part of a `SaveHandler` that does not depend on its record.
class SaveHandlerBase : public Object {
public:
    DESCRIBED(SaveHandlerBase);

    /// At each save: the moment to fill the record.
    Event<> onSave;
    bool IsLoaded = false; ///< the stored record was taken over

    const std::string& Key() const { return _saveKey; }
    void SetSaveKey(const std::string& key) { _saveKey = key; }

protected:
    /// From now on each save writes the record. None when the scene has no save service.
    SaveService* Subscribe();
    virtual void Write(SaveService& service) const = 0;

    bool _needLoadSaves = true; ///< otherwise each start begins with a fresh record
    std::string _saveKey;

private:
    void OnSaveCallback();
    Ref<SaveService> _saveComponents;
};

/// Keeps one record of the component that holds it, under a key of its own among the entries of the scene. It writes at
/// every save, even while the component is switched off; new components are rather an `ISaveable`.
template <class T> class SaveHandler final : public SaveHandlerBase {
public:
    DESCRIBED(SaveHandler);
    T SaveData{};

    /// False, and a fresh record, when there is none to go on with.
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
