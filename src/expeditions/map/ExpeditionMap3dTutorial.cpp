/*
 * Presents a new place in steps: the map's first frame chooses the marker, `WaitForWindow` holds
 * until the announcement is closed, `StartTutorial` prepares the map and starts a delay, and the
 * marker's animated unlocking ends in `FinishTutorial`. While `_tutorialLocation` is set and
 * `_isTutorialInit` is not, the routines of `UnlockInTime` stand still.
 */
#include "engine/platform/Log.hpp"
#include "expeditions/map/DragTransform.hpp"
#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "expeditions/map/MapFXService.hpp"
#include "expeditions/map/UIExpeditionLocation.hpp"
#include "expeditions/map/indicators/UIOffscreenIndicatorScreen.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "ui/UIManager.hpp"

void ExpeditionMap3d::SetTutorialLocation(LocationType type)
{
    UIExpeditionLocation* const marker = FindLocation(type);
    if (!marker) return Log::Error("Локация не найдена " + NameOf(type), this);
    const ExpeditionTutorialPreset& preset = _expeditionTutorialService->Preset();
    // Returning here leaves `_tutorialLocation` empty, so nothing is presented and no unlocking
    // waits for it.
    if (marker->IsUnlock() && !preset.replayTutorial && !preset.replayTutorialWhileStillOnMap) return;
    marker->ShowTutorial(true);
    _tutorialLocation = marker;
}

Routine ExpeditionMap3d::WaitForWindow()
{
    do co_await NextFrame{}; // the markers and the quest panel have their first frame after the map
    while (_expeditionMapService->IsProcess());
    if (_tutorialLocation) StartTutorial();
}

void ExpeditionMap3d::StartTutorial()
{
    constexpr float usualDelay = 1.3f; // seconds
    const ExpeditionTutorialPreset& preset = _expeditionTutorialService->Preset();
    UIManager::GetModule<UIQuestInfo>()->HideOnCameraTween(true);
    if (preset.enableMapFX) _mapFXService->EnableMapFX(preset.fxName);
    if (!preset.cameraToLocation) {
        _tutorialLocation = nullptr; // the places that wait for the flight open without it
        return;
    }
    if (const auto* start = preset.setStartLocation ? FindLocation(preset.startLocation) : nullptr)
        _dragTransform->MoveTo(start->CameraPoint(), /*instant*/ true);
    // `GetLocations` includes the new place itself. The values are set before the flight; the
    // `Unlock` calls come after the delay and, for `instantOpenLocations`, at the very end.
    for (LocationType type : preset.GetLocations())
        if (UIExpeditionLocation* marker = FindLocation(type)) marker->SetUnlockValue();
    _dragTransform->SetDisableMove(true);
    FadeLocations(true);
    UIManager::GetModule<UIOffscreenIndicatorScreen>()->SetVisible(false);

    const auto unlock = [this] {
        // The field is emptied before the marker starts to unlock, so this may run only once: a
        // second call would find no marker.
        std::exchange(_tutorialLocation, nullptr)->Unlock(/*instant*/ false, [this] { FinishTutorial(); });
    };
    // A `startDelay` of 3 waits 3 seconds; 0 or a negative value waits 1.3.
    Tween::Call(*this, preset.startDelay > 0 ? preset.startDelay : usualDelay, unlock).Unscaled();
    // Lets the routines in `UnlockInTime` go on while `_tutorialLocation` still tells them which
    // marker to leave alone.
    _isTutorialInit = true;
}

void ExpeditionMap3d::FinishTutorial()
{
    const ExpeditionTutorialPreset& preset = _expeditionTutorialService->Preset();
    for (LocationType type : preset.instantOpenLocations)
        if (UIExpeditionLocation* marker = FindLocation(type)) marker->Unlock(/*instant*/ true);
    if (preset.showNewExpWindowAtTheEnd) _expeditionMapService->ShowNewFeatureWindow();
}
