/*
 * Offers two ways to travel: the map button leads to the world map, and `ShowPopup` opens the
 * travel popup for one expedition. `OpenMap` hands the expeditions' paths and types to the map
 * service, prepares the scene with `Show` and then loads the map. In the map scene itself, `Show`
 * runs on the first frame. `_isShow` is never reset, so the preparation happens once in a scene.
 */
#include "expeditions/windows/UIExpedition.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/travel/ExpeditionService.hpp"
#include "expeditions/travel/SceneService.hpp"
#include "expeditions/windows/UIExpeditionFade.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "sounds/AudioManager.hpp"
#include "ui/loading/AsyncLoadScene.hpp"

DESCRIBE(UIExpedition)
{
    FIELDS(_disableButtonScenes, _showMapButton, _centerButton, _uiExpeditionFade, _popup, _soundClick);
    OPERATIONS(SetEnableButton);
}

void UIExpedition::OnWake()
{
    constexpr float fadeTime = 0.3f;
    _showMapButton->onClick.Add(this, &UIExpedition::OpenMap);
    CameraCutaway::OnHudHidden.Add(this, [this](bool isHidden) { FadeTo(isHidden ? 0 : 1, fadeTime); });
}

void UIExpedition::OnFirstFrame()
{
    if (const auto* scenes = DiNodeExternal::TryGet<SceneService>(); scenes && scenes->MapScene().IsActive()) Show();
    if (std::ranges::any_of(_disableButtonScenes, &SceneReference::IsActive)) SetEnableButton(false);
}

void UIExpedition::Show()
{
    if (std::exchange(_isShow, true)) return;
    // Must come before the sound is lowered: outside the map scene, closing an open popup sets the
    // music filter and the effects volume back to their defaults.
    _popup->Hide();
    // Works as a mere timer here: the fade raises its own `onShow` half a second later, without a
    // black screen.
    _uiExpeditionFade->Show(0.5f, /*enableFade*/ false);
    if (const Ref audio = AudioManager::Instance()) {
        audio->SetMusicFilter();
        audio->SetSFXLowVolume();
    }
    onShow();
}

void UIExpedition::FadeTo(float alpha, float seconds)
{
    FindParts();
    // Two fades at once would fight over the alpha if the HUD comes back before it has faded out.
    Tween::KillAllOf(*canvas);
    Tween::Alpha(*canvas, alpha, seconds).Unscaled();
}

UIExpeditionFade& UIExpedition::Fade() const { return *_uiExpeditionFade; }

// ---- The map button

Element& UIExpedition::CenterButton() const { return *_centerButton; }

void UIExpedition::SetEnableButton(bool enable)
{
    _showMapButton->SetInteractive(enable);
    _showMapButton->Owner().SetActive(enable);
}

void UIExpedition::OpenMap()
{
    if (CameraCutaway::IsWayOutTaken()) return;
    const auto& expeditions = *DiNodeExternal::Get<ExpeditionService>();
    // Both lists have the same order, so a path and its location type share an index.
    DiNodeExternal::Get<ExpeditionMapService>()->SetStartLocationCurrentExpedition(expeditions.GetExpeditionPaths(),
                                                                                   expeditions.GetExpeditionTypes());
    onMapClick();
    _soundClick->Play();
    Show();
    DiNodeExternal::Get<AsyncLoadScene>()->LoadScene(AsyncLoadScene::MapScene);
}

// ---- The popup

UIExpeditionPopup& UIExpedition::Popup() const { return *_popup; }

static UIExpeditionPopup::TypeScreen GetTypePopup(const ExpeditionData& data)
{
    using enum UIExpeditionPopup::TypeScreen;
    const auto& expeditions = *DiNodeExternal::Get<ExpeditionService>();
    if (!expeditions.IsExpedition()) return Enter;
    // A goal that is met still gives `Leave` if the expedition has no event name.
    return expeditions.IsExpeditionGoalComplete() && !data.EventName().empty() ? Complete : Leave;
}

void UIExpedition::ShowPopup(const std::string& sceneName, ExpeditionData& data)
{
    onHomeClick(); // a listener may now find that the goal is met
    _popup->Show(sceneName, GetTypePopup(data), data);
}
