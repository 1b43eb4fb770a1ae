/*
 * Brings the player from the loading scene into the first playable one. `Load` waits until the
 * queue and the saves are ready, since `LoadLevel` reads the saved scene name, and then fills the
 * slider while the prepared scene waits to be opened. If no scene can be prepared, it raises a
 * start failure instead.
 */
#include "ui/loading/Loading.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "engine/platform/StartFailure.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/WaitQueue.hpp"
#include "save/SaveService.hpp"
#include "save/scenes/ILevelLoader.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "sdk/MoravixSdk.hpp"

DESCRIBE(Loading) { FIELDS(loadingSlider, loaderInterface); }

void Loading::OnFirstFrame()
{
    AdvertisingAdapter::HideBanner();
    StartRoutine(Load());
}

Routine Loading::Load()
{
    WaitQueue& gate = DiNodeExternal::CreateOrGet<WaitQueue>("loading_wait_queue", true);
    while (!gate.IsReady()) co_await NextFrame{};
    while (!SaveService::IsSavesInited()) co_await NextFrame{};

    std::shared_ptr<PreparedScene> scene;
    try {
        scene = LoadLevel();
    } catch (const std::exception& error) {
        co_return StartFailure::Raise(error.what());
    }
    constexpr float heldBack = 0.9f; // the progress of a scene that waits to be opened
    float shown = 0;
    // Declared outside the loop, so the 5 seconds are one budget for the whole loading, not for
    // each frame. Once it is used up, the bar goes on without the SDK.
    float patience = 5; // seconds that the publisher's services get
    do {
        // With a progress of 0.45 the bar stops near 0.5 until the scene gets further.
        if (shown < scene->GetProgress() / heldBack) shown += Time::Delta();
        while (shown > 0.5f && !MoravixSdk::Get().isInitialized && patience > 0) {
            co_await NextFrame{};
            patience -= Time::Delta();
        }
        while (!gate.IsReady()) co_await NextFrame{};
        loadingSlider->SetValue(shown);
        co_await NextFrame{};
    } while (shown < 1);
    scene->Open();
}

// Asks the optional loader first, then takes the saved scene, then scene 1. A saved scene that
// fails is logged and replaced by scene 1. An exception from the loader or from scene 1 itself
// passes through to `Load`.
std::shared_ptr<PreparedScene> Loading::LoadLevel() const
{
    if (loaderInterface)
        if (auto level = loaderInterface->LoadNextLevelAsync()) return level;

    const std::string first = SceneLoadUtility::SceneNameFromIndex(1);
    const std::string saved = SceneLoadUtility::GetSavedSceneName();
    if (SceneLoadUtility::GetSceneIDByName(saved) <= 1) return Scenes::Prepare(first);
    try {
        return Scenes::Prepare(saved);
    } catch (const std::exception& error) {
        Log::Error(error.what(), this);
        return Scenes::Prepare(first);
    }
}
