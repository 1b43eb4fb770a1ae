/*
 * Converts a save document to plain strings and back, part by part. The plain form has no null, so
 * missing texts turn into empty ones on the way in.
 */
#include "save/document/GlobalSaveRecord.hpp"

DESCRIBE(GlobalSaveRecord::Part) { FIELDS(saveVersion, saveDatas); }
DESCRIBE(GlobalSaveRecord) { FIELDS(_scenesSaves, _externalSaves); }

GlobalSaveRecord::GlobalSaveRecord(const GlobalSave& document) : _externalSaves(Part::Of(document.ExternalSaves()))
{
    for (const auto& [key, scene] : document.ScenesSaves().Members()) _scenesSaves[key] = Part::Of(scene);
}

GlobalSave GlobalSaveRecord::ToDocument() const
{
    GlobalSave document;
    document.ExternalSaves() = _externalSaves.ToSceneSave();
    for (const std::string& key : _scenesSaves.Keys()) document.SaveScene(_scenesSaves.Find(key)->ToSceneSave(), key);
    return document;
}

GlobalSaveRecord::Part GlobalSaveRecord::Part::Of(const SceneSave& scene)
{
    Part part;
    part.saveVersion = scene.saveVersion.value_or("");
    // An entry without text comes back from ToSceneSave with an empty text, but its key is kept.
    for (const auto& [key, text] : scene.saveDatas.Members()) part.saveDatas[key] = text.value_or("");
    return part;
}

SceneSave GlobalSaveRecord::Part::ToSceneSave() const
{
    SceneSave scene;
    // Here empty means none again, so a part that was never given a version does not gain an empty
    // one.
    if (!saveVersion.empty()) scene.saveVersion = saveVersion;
    for (const std::string& key : saveDatas.Keys()) scene.saveDatas[key] = *saveDatas.Find(key);
    return scene;
}
