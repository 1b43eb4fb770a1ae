/*
 * Stores the whole save document as a single text under one preferences key, with
 * `GlobalSaveRecord` as the form in between. `Write` and `Read` are the two directions of that
 * conversion.
 */
#include "spare/save/PreferencesSave.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "save/document/GlobalSaveRecord.hpp"

DESCRIBE(PreferencesSave) {}

void PreferencesSave::Write(const GlobalSave& document)
{
    Preferences::SetText(_globalKey, WriteRecord(GlobalSaveRecord(document)));
}

std::optional<GlobalSave> PreferencesSave::Read()
{
    // A missing save and an unreadable one both give an empty result, but only the unreadable one
    // is logged.
    if (!Preferences::Has(_globalKey)) return {};
    GlobalSaveRecord record;
    if (!ReadRecord(record, Preferences::GetText(_globalKey))) {
        Log::Error("The save among the preferences cannot be read");
        return {};
    }
    return record.ToDocument();
}

void PreferencesSave::ForceSave(GlobalSave& document, std::string_view sceneKey)
{
    Save(document, sceneKey);
    // The flush has to follow the save, or it would miss the new values.
    Preferences::Flush();
}

void PreferencesSave::ResetSceneSaves(GlobalSave& document, std::string_view sceneKey)
{
    Log::Error("Instant reset save !");
    SaveMethod::ResetSceneSaves(document, sceneKey);
}

void PreferencesSave::ClearAllSaves() { Preferences::RemoveAll(); }
