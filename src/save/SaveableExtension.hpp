#pragma once
#include "save/ISaveable.hpp"
#include "save/SaveService.hpp"

class SaveKeysContainer;
class SceneSaveKeysContainer;

/// Reads and writes the record of an `ISaveable`, and finds the record's key. A scene without a save service has no
/// records of its own.
class SaveableExtension {
public:
    /// Reads the component's record. False, and a fresh record, when none is stored. Until the component has called
    /// this, saves leave its stored record as it is.
    template <class T> static bool LoadData(const ISaveable& saveable, T& data)
    {
        const std::string* const key = FindKeyToLoad(saveable);
        data = {};
        if (!key) return false;
        return saveable.Source() == SaveableKeySource::ExternalSave ? SaveService::GetExternalSaveData(*key, data)
                                                                    : ServiceInstance()->GetSaveData(*key, data);
    }
    /// Like `LoadData`, but gives the record as the stored text.
    static bool LoadDataJson(const ISaveable& saveable, std::string& json) { return LoadData(saveable, json); }
    static bool HasSave(const ISaveable& saveable);

    static void SetKey(ISaveable& saveable, const std::string& key);
    static std::string GetKey(const ISaveable& saveable, const std::string& defaultKey);
    /// From now on the component is no longer saved. Its stored record stays.
    static void RemoveSaveable(const ISaveable& saveable);
    /// Writes the component's record into the document now, even if the component is switched off.
    static void ForceSave(ISaveable& saveable);
    /// The component's category, with the name of its class in place of "default".
    static std::string GetCategory(const ISaveable& saveable);

    static SaveService* ServiceInstance();
    static SceneSaveKeysContainer* KeysContainer();

private:
    static SaveKeysContainer* FindContainer(const ISaveable& saveable);
    static const std::string* FindKeyToLoad(const ISaveable& saveable);
};
