/*
 * Changes scenes and keeps the order of events, saving and loading. RestartScene and LoadLastScene
 * only pick a name and leave the rest to LoadScene. LoadLoadingScreen stores the target and the
 * scene being left through SaveServicePrefs, where the getters find them later.
 */
#include "save/scenes/SceneLoadUtility.hpp"
#include "engine/data/Scenes.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"

namespace {
struct PreloadedLoadingScreen {
    std::shared_ptr<PreparedScene> scene;
};
}

static const std::string loadingSceneName = "Preload";

// ---- Changes

void SceneLoadUtility::LoadScene(const std::string& name, bool save)
{
    // Handlers of this event can still change the data that the save below writes. Those of the
    // second event come after it.
    FireBeforeSceneLoaded();
    if (save) User::GetData().SaveData();
    FireOnBeforeSceneLoadedAndAfterSave();
    Scenes::Load(name);
}

void SceneLoadUtility::RestartScene(bool save) { LoadScene(GetSceneName(), save); }

void SceneLoadUtility::LoadNextScene()
{
    // With 5 scenes and "Preload" as number 0, scene 4 gives (4 + 1) % 5 = 0, which is left out,
    // so scene 1 opens.
    int next = (GetIndexScene() + 1) % Scenes::Count();
    if (SceneNameFromIndex(next) == loadingSceneName) next = (next + 1) % Scenes::Count();
    FireBeforeSceneLoaded();
    User::GetData().SaveData();
    Scenes::Load(SceneNameFromIndex(next));
}

void SceneLoadUtility::LoadLastScene()
{
    const int last = Scenes::Count() - 1;
    // With the same 5 scenes, scene 1 gives 0, which is the loading scene, so scene 4 opens. Scene
    // 0 and an unknown scene (-1) go straight to 4.
    int previous = GetIndexScene() > 0 ? GetIndexScene() - 1 : last;
    if (SceneNameFromIndex(previous) == loadingSceneName) previous = last;
    LoadScene(SceneNameFromIndex(previous));
}

void SceneLoadUtility::PreloadLoadingScreen()
{
    Engine::Get().Shared<PreloadedLoadingScreen>().scene = Scenes::Prepare(SceneNameFromIndex(0));
}

void SceneLoadUtility::LoadLoadingScreen(const std::string& loadScene)
{
    onPreLoadScene.RaiseGuarded();
    FireBeforeSceneLoaded();
    // Without a name this stores the active scene, so it has to run before the loading scene
    // opens.
    SaveLastScene();
    SaveScene(loadScene);
    FireOnBeforeSceneLoadedAndAfterSave();
    // The exchange empties the shared place, so a prepared scene is opened once. Later calls load
    // the scene by name until PreloadLoadingScreen has run again.
    if (const auto preloaded = std::exchange(Engine::Get().Shared<PreloadedLoadingScreen>().scene, nullptr))
        preloaded->Open();
    else
        Scenes::Load(SceneNameFromIndex(0));
}

void SceneLoadUtility::FireBeforeSceneLoaded() { onBeforeSceneLoaded.RaiseGuarded(); }
void SceneLoadUtility::FireOnBeforeSceneLoadedAndAfterSave() { onBeforeSceneLoadedAndAfterSave.RaiseGuarded(); }

// ---- Remembered scenes

static void Remember(std::string_view key, std::string name)
{
    SaveServicePrefs::SetString(key, name.empty() ? Scenes::GetActive() : std::move(name));
}

void SceneLoadUtility::SaveScene(std::string name) { Remember("Load_Scene", std::move(name)); }
void SceneLoadUtility::SaveLastScene(std::string name) { Remember("Load_Last_Scene", std::move(name)); }
std::string SceneLoadUtility::GetSavedSceneName() { return SaveServicePrefs::GetString("Load_Scene"); }
std::string SceneLoadUtility::GetSavedLastSceneName() { return SaveServicePrefs::GetString("Load_Last_Scene"); }
std::string SceneLoadUtility::GetPreviousSceneName() { return SaveServicePrefs::GetString("saveSceneNameKey"); }

// ---- Names, paths and numbers

std::string SceneLoadUtility::SceneNameFromIndex(int buildIndex) { return Scenes::GetName(buildIndex); }
int SceneLoadUtility::GetSceneIDByName(std::string_view name) { return Scenes::FindNumber(name); }
std::string SceneLoadUtility::GetScenePath() { return Scenes::GetPath(GetIndexScene()); }
int SceneLoadUtility::GetIndexScene() { return Scenes::FindNumber(Scenes::GetActive()); }
std::string SceneLoadUtility::GetSceneName() { return Scenes::GetActive(); }

std::string SceneLoadUtility::FormatPathToName(std::string_view scenePath)
{
    // In "scenes/World_2.json" the slash is at 6, which leaves "World_2.json"; ".json" starts at
    // 7, so the result is "World_2". Without that ending, rfind gives npos and the whole file name
    // stays. A text without a slash comes back unchanged, even with an ending.
    const std::size_t slash = scenePath.rfind('/');
    if (slash == scenePath.npos) return std::string(scenePath);
    const std::string_view file = scenePath.substr(slash + 1);
    return std::string(file.substr(0, file.rfind(".json")));
}
