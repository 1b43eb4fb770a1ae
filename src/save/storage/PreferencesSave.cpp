/*
 * Keeps the whole save document as one text in the preferences, under _globalKey. Write copies the
 * document into GlobalSaveRecord and its SceneSaveRecords, which WriteRecord turns into text. Read
 * goes the opposite way through ReadRecord and ToSceneSave.
 */
#include "save/storage/PreferencesSave.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"

DESCRIBE(PreferencesSave) {}

namespace {

// The document as a record.
struct SceneSaveRecord {
    std::string saveVersion;
    EngineSerializedDictionary<std::string, std::string> saveDatas;
    DESCRIBED(SceneSaveRecord);

    SceneSaveRecord() = default;
    // The record has no null, so a missing version and null texts are stored as empty ones.
    explicit SceneSaveRecord(const SceneSave& scene) : saveVersion(scene.saveVersion.value_or(""))
    {
        for (const auto& [key, text] : scene.saveDatas.Members()) saveDatas[key] = text.value_or("");
    }
    SceneSave ToSceneSave() const
    {
        SceneSave scene;
        // An empty version becomes a missing one again. An empty text stays empty, so a text that
        // was null before the save comes back as "".
        if (!saveVersion.empty()) scene.saveVersion = saveVersion;
        for (const std::string& key : saveDatas.Keys()) scene.saveDatas[key] = *saveDatas.Find(key);
        return scene;
    }
};
DESCRIBE(SceneSaveRecord) { FIELDS(saveVersion, saveDatas); }

struct GlobalSaveRecord {
    EngineSerializedDictionary<std::string, SceneSaveRecord> _scenesSaves;
    SceneSaveRecord _externalSaves;
    DESCRIBED(GlobalSaveRecord);
};
DESCRIBE(GlobalSaveRecord) { FIELDS(_scenesSaves, _externalSaves); }

}

void PreferencesSave::Write(const GlobalSave& document)
{
    GlobalSaveRecord record{{}, SceneSaveRecord(document.ExternalSaves())};
    for (const auto& [key, scene] : document.ScenesSaves().Members()) record._scenesSaves[key] = SceneSaveRecord(scene);
    Preferences::SetText(_globalKey, WriteRecord(record));
}

std::optional<GlobalSave> PreferencesSave::Read()
{
    if (!Preferences::Has(_globalKey)) return {};
    GlobalSaveRecord record;
    // A text that cannot be read gives the same empty result as a missing key, but leaves an error
    // in the log.
    if (!ReadRecord(record, Preferences::GetText(_globalKey))) {
        Log::Error("The save among the preferences cannot be read");
        return {};
    }
    GlobalSave document;
    document.ExternalSaves() = record._externalSaves.ToSceneSave();
    for (const std::string& key : record._scenesSaves.Keys())
        document.SaveScene(record._scenesSaves.Find(key)->ToSceneSave(), key);
    return document;
}

void PreferencesSave::ForceSave(GlobalSave& document, std::string_view sceneKey)
{
    // Save has to come first, or the flush would miss this document.
    Save(document, sceneKey);
    Preferences::Flush();
}

void PreferencesSave::ResetSceneSaves(GlobalSave& document, std::string_view sceneKey)
{
    Log::Error("Instant reset save !");
    // The qualified name runs the base version; without it the method would call itself endlessly.
    SaveMethod::ResetSceneSaves(document, sceneKey);
}

// Removes all preferences, not only the save. The "AppVersion" entry goes too, so
// AppVersion::first_version is true again until the next save.
void PreferencesSave::ClearAllSaves() { Preferences::RemoveAll(); }
