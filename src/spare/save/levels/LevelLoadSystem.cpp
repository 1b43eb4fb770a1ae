/*
 * Picks the next level from the scenes database and moves the game to its scene. On waking, the
 * level info is loaded before the first choice. `LoadNextLevel` opens the prepared scene at once,
 * while `LoadNextLevelAsync` saves, prepares the scene and leaves the opening to its caller.
 */
#include "spare/save/levels/LevelLoadSystem.hpp"
#include "engine/data/Scenes.hpp"

DESCRIBE(LevelLoadSystem)
{
    FIELDS(scenesDatabase, _loadNextAtStart);
    OPERATIONS(CompleteLevel, SetPreviousLevel, LoadNextLevel);
}

namespace {
struct LevelLoads {
    bool hasHappened = false;
};
}

void LevelLoadSystem::OnWake()
{
    LoadLevelInfo();
    if (!_loadNextAtStart) return;
    const SceneLevelData* const level = ChooseNext();
    // Without the check for the active scene, the right scene would open itself again at each
    // start.
    if (level && !level->scene.IsActive()) LoadNextLevel();
}

const SceneLevelData* LevelLoadSystem::ChooseNext()
{
    // The cast holds because a `ScenesDatabase` sets its packs to the scene type.
    return static_cast<const SceneLevelData*>(SetSceneToLoad(nextSceneID));
}

void LevelLoadSystem::LoadNextLevel()
{
    if (const auto scene = LoadNextLevelAsync()) scene->Open();
}

std::shared_ptr<PreparedScene> LevelLoadSystem::LoadNextLevelAsync()
{
    const SceneLevelData* const level = ChooseNext();
    if (!level) return nullptr;
    SaveData();
    Engine::Get().Shared<LevelLoads>().hasHappened = true;
    onSceneLoad.RaiseGuarded();
    return Scenes::Prepare(level->scene.ScenePath());
}

bool LevelLoadSystem::SceneValid() const { return Engine::Get().Shared<LevelLoads>().hasHappened; }
