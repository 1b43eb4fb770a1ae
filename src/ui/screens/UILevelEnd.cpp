/*
 * Shows how a level ended and leads on from it. `Show()` starts loading the next level and keeps
 * the handle in `_asyncSceneLoading`; both subclasses differ in their texts and pass their button
 * to `GoOn()`, which fades to black and then opens that handle. `GoOn()` relies on `Show()` having
 * run: without a handle it restarts the scene.
 */
#include "ui/screens/UILevelEnd.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/data/Scenes.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/scenes/ILevelInfo.hpp"
#include "save/scenes/ILevelLoader.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UITransition.hpp"

DESCRIBE(UILevelEnd) { FIELDS(doneButtonGroup, headerText); }
DESCRIBE(UIFinish) { OPERATIONS(Click_Done); }
DESCRIBE(UIFailed) { OPERATIONS(Failed); }

// With level info for scene 7, `UIFinish` passes the key "level_completed" and the text "LEVEL 7
// COMPLETED!"; without it, "level_completed_without_number" and "LEVEL COMPLETED!".
void UILevelEnd::Show()
{
    UIElement::Show();
    if (auto* loader = DiNodeExternal::TryGet<IAsyncLevelLoader>()) _asyncSceneLoading = loader->LoadNextLevelAsync();
    const auto* const level = DiNodeExternal::TryGet<ILevelInfo>();
    const std::string number = level ? " " + std::to_string(level->CurrentSceneID()) : "";
    const std::string key = level ? _key : _key + "_without_number";
    headerText->SetText(LocalizationConfig::GetLocalizationFromKey(key, "LEVEL" + number + _result));
}

void UILevelEnd::GoOn()
{
    // Comes first, so that a second tap during the fade can't start another one.
    doneButtonGroup->SetInteractive(false);
    Tween::Alpha(*doneButtonGroup, 0, 0.35f);
    const auto open = [this] {
        if (_asyncSceneLoading)
            _asyncSceneLoading->Open();
        else
            SceneLoadUtility::RestartScene(false); // the end of the level has been saved
    };
    if (const Ref transition = UIManager::GetModule<UITransition>())
        transition->FadeIn(0.25f, 1, false, open);
    else
        open();
}
