#pragma once
#include "engine/object/Describe.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include "save/document/GlobalSave.hpp"

/// A save document in the form in which assets and preferences hold it.
class GlobalSaveRecord {
public:
    DESCRIBED(GlobalSaveRecord);
    GlobalSaveRecord() = default;
    explicit GlobalSaveRecord(const GlobalSave& document);
    GlobalSave ToDocument() const;

    struct Part {
        DESCRIBED(Part);
        static Part Of(const SceneSave& scene);
        SceneSave ToSceneSave() const;

        // Empty when the part has no version.
        std::string saveVersion;
        EngineSerializedDictionary<std::string, std::string> saveDatas;
    };

private:
    EngineSerializedDictionary<std::string, Part> _scenesSaves;
    Part _externalSaves;
};
