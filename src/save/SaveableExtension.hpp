#pragma once
#include "engine/data/Record.hpp"
#include "save/ISaveable.hpp"

class SaveService;
class SceneSaveKeysContainer;

/// What a saveable component can do with its record and its key. In a scene without a save service, components whose
/// record lives there get nothing but a warning.
class SaveableExtension {
public:
    /// False, and a fresh record, when nothing is stored. Only a component that has asked may replace its record.
    template <class T> static bool LoadData(ISaveable& saveable, T& data)
    {
        data = {};
        std::string json;
        return LoadDataJson(saveable, json) && Decode(saveable, TypeInfo::Of(typeid(T)), &data, json);
    }
    static bool LoadDataJson(ISaveable& saveable, std::string& json);
    static bool HasSave(const ISaveable& saveable);

    static void SetKey(ISaveable& saveable, const std::string& key);
    static std::string GetKey(const ISaveable& saveable, const std::string& defaultKey);
    static std::string GetKeyFromSceneContainer(const ISaveable& saveable, const SceneSaveKeysContainer* container,
                                                const std::string& defaultKey);
    /// Takes the key away; what is stored stays.
    static void RemoveSaveable(ISaveable& saveable);
    /// Writes its record into the document now, also when it is switched off.
    static void ForceSave(ISaveable& saveable);

    static SaveService* ServiceInstance();
    static SceneSaveKeysContainer* KeysContainer();

private:
    static bool Decode(const ISaveable& saveable, const TypeInfo& type, void* data, const std::string& json);
};
