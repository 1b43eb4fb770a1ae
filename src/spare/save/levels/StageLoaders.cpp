/*
 * Puts the chosen stage into the running game, either as an added scene or as a copy of a
 * template. On waking, a loader ties its saving to that of the user data, loads the level info and
 * then, if it is set to, the current stage. `LoadStage` chooses the stage and hands it to the
 * subclass's `Place`; if there is none, nothing is placed.
 */
#include "spare/save/levels/StageLoaders.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/Templates.hpp"
#include "engine/platform/Log.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

DESCRIBE(StageLoader) { OPERATIONS(CompleteLevel, SetPreviousLevel, LoadNextLevel, LoadStageAtStart); }
DESCRIBE(OneSceneLevelLoader) { FIELDS(stagesDatabase, loadAtStart, loopType); }
DESCRIBE(TemplateLevelLoader) { FIELDS(stagesDatabase, loadAtAwake); }

void StageLoader::OnWake()
{
    User::GetData().onDataSaved.Add(this, [this] { SaveData(); });
    LoadLevelInfo();
    if (LoadsAtStart()) LoadStageAtStart();
}

void StageLoader::LoadStage(int stageID, const std::optional<std::vector<int>>& availableStages)
{
    if (const LevelData* const stage = SetSceneToLoad(stageID, availableStages)) Place(*stage);
}

void StageLoader::LoadNextLevel()
{
    onSceneLoad.RaiseGuarded();
    Scenes::Load(Scenes::GetActive());
}

void OneSceneLevelLoader::Place(const LevelData& stage)
{
    // Added, not swapped in, so that the scene with this loader stays open. The cast relies on
    // `ScenesDatabase` setting its packs to the scene type.
    Scenes::Load(static_cast<const SceneLevelData&>(stage).scene.ScenePath(), Scenes::Mode::Add);
}

void TemplateLevelLoader::Place(const LevelData& stage)
{
    constexpr std::string_view folder = "templates/", extension = ".json";
    // "content/templates/levels/Dune.json" becomes "levels/Dune". A path without the folder or the
    // extension keeps its form.
    std::string path = static_cast<const TemplateLevelData&>(stage).templatePath;
    if (const std::size_t begin = path.find(folder); begin != path.npos) path.erase(0, begin + folder.size());
    if (path.ends_with(extension)) path.resize(path.size() - extension.size());
    Log::Info(path);
    const SceneObject* const pattern = Templates::Find(path);
    if (!pattern) return Log::Error("The game has no template " + path, this);
    pattern->Copy().name = pattern->name;
}
