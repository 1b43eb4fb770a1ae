/*
 * Remembers the last home by comparing scenes with the three that can be homes, and keeps its path
 * in the prefs. Other scenes, such as the map, leave it as it was.
 */
#include "expeditions/travel/SceneService.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveServicePrefs.hpp"

DESCRIBE(SceneService)
{
    FIELDS(_mainScene, _mapScene, _loneranchScene, _harrowtonScene, _vadaderiScene, _highwayScene, _dryPortScene,
           _factoryScene);
}
DESCRIBE(SceneService::SaveData) { FIELDS(homeScenePath); }

void SceneService::Init()
{
    Load();
    // Comes after `Load` so that the current scene wins: with Vadaderi saved, a start in Dry Port
    // gives Dry Port, but a start on the map keeps Vadaderi.
    UpdateHomeScene(Scenes::GetActive());
    SaveServicePrefs::onSaveCallback.Add(this, &SceneService::Save);
}

void SceneService::OnDisable()
{
    Save();
    SaveServicePrefs::onSaveCallback.Remove(this, &SceneService::Save);
}

void SceneService::UpdateHomeScene(std::string_view scene)
{
    for (const SceneReference* home : {&_mainScene, &_vadaderiScene, &_dryPortScene}) {
        if (!home->Is(scene)) continue;
        _homeScene = *home;
        return;
    }
}

void SceneService::Load()
{
    const std::string text = SaveServicePrefs::GetString(SaveKey);
    SaveData saved;
    // A saved path that is not a home is ignored, and `HomeScene` then falls back to the main
    // scene.
    if (!text.empty() && SaveDamage::Read(SaveKey, saved, text)) UpdateHomeScene(saved.homeScenePath);
}

void SceneService::Save()
{
    if (!_homeScene.IsSet()) return Log::Info("Home scene is not configurated");
    SaveServicePrefs::SetString(SaveKey, WriteRecord(SaveData{_homeScene.ScenePath()}));
}
