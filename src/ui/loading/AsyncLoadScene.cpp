/*
 * Moves the player to another scene while the old one keeps running behind the loading screen.
 * `LoadScene` blocks input and starts the `Load` routine, which prepares the scene, notes it in
 * the save, fills the bar and opens it. If neither the wanted scene nor the fallback can be
 * prepared, `Cancel` undoes the block and the player stays.
 */
#include "ui/loading/AsyncLoadScene.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "save/user/UserInput.hpp"
#include "sounds/AudioManager.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"
#include "ui/screens/UIGame.hpp"

DESCRIBE(AsyncLoadScene) { OPERATIONS(LoadScene); }

void AsyncLoadScene::LoadScene(const std::string& sceneName)
{
    if (std::exchange(_isPending, true))
        return Log::Error("Попытка асинхронной загрузки сцены когда уже активна загрузка сцены: " + sceneName, this);
    if (SceneLoadUtility::FormatPathToName(sceneName) == MapScene) onMapOpen.RaiseGuarded();
    User::GetInput().Hold(*this);
    User::GetInput().StopAllInput();
    StartRoutine(Load(sceneName));
}

void AsyncLoadScene::SetDestination(const std::string& sceneName)
{
    _process = true;
    SceneLoadUtility::SaveLastScene();
    SceneLoadUtility::SaveScene(SceneLoadUtility::FormatPathToName(sceneName));
}

// Takes the name by value, because the routine outlives the caller's string once it first waits.
Routine AsyncLoadScene::Load(std::string sceneName)
{
    onStart.RaiseGuarded();
    co_await UnscaledSeconds{DelayBeforeAsync};

    std::shared_ptr<PreparedScene> scene = TryPrepare(sceneName);
    if (!scene && IndexCancelScene < Scenes::Count()) {
        // Replaces the name as well, so that `SetDestination` notes the scene that really opens.
        sceneName = Scenes::GetName(IndexCancelScene);
        scene = TryPrepare(sceneName);
    }
    if (!scene) co_return Cancel();

    SetDestination(sceneName);
    SceneLoadUtility::FireBeforeSceneLoaded();
    // Saves before the bar fills, so that a game closed meanwhile already has its destination
    // noted.
    User::GetData().SaveData();
    HideHud();
    co_await FillBar(scene);

    // The old scene has played on behind the screen. Only now may it be taken apart.
    User::GetData().SaveData();
    SceneLoadUtility::FireOnBeforeSceneLoadedAndAfterSave();
    scene->Open();
}

std::shared_ptr<PreparedScene> AsyncLoadScene::TryPrepare(const std::string& sceneName) const
{
    try {
        return Scenes::Prepare(sceneName);
    } catch (const std::exception& error) {
        Log::Error(error.what(), this);
        return nullptr;
    }
}

void AsyncLoadScene::Cancel()
{
    Log::Error("Async = null!", this);
    // Flags and input are released before `onCancel`, so its listeners already find `IsLeaving`
    // false.
    _isPending = _process = false;
    User::GetInput().LetGo(*this);
    if (const Ref audio = AudioManager::Instance()) audio->SetDefaultMasterVolume();
    onCancel.RaiseGuarded();
}

void AsyncLoadScene::HideHud()
{
    if (const Ref game = UIManager::GetModule<UIGame>()) game->Hide();
    if (const Ref moneys = UIManager::GetModule<UIMoneys>()) {
        moneys->Hide();
        moneys->SetOverlayHightlight(false);
    }
}

Routine AsyncLoadScene::FillBar(std::shared_ptr<PreparedScene> scene)
{
    for (float bar = 0; bar < 1;) {
        // The bar may not overtake the real progress: at 0.45 it halts near 0.45 / 0.9 = 0.5. Even
        // a scene that is ready at once takes about a second to fill it.
        if (bar < scene->GetProgress() / MultiplyAsyncOperation) bar += Time::Delta();
        onUpdate.RaiseGuarded(bar);
        co_await NextFrame{};
    }
}
