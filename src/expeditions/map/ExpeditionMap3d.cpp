/*
 * Runs the world map from its first frame on: it restores the saved unlocks, queues the places
 * that quests have opened, puts the camera at its start and chooses the place to present. The
 * queued unlocks are routines that wait on `_isLoad`, `_tutorialLocation` and `_isTutorialInit`,
 * so the order in which the first frame and the tutorial set these decides when a marker opens.
 * Every frame it also picks the markers to show.
 */
#include "expeditions/map/ExpeditionMap3d.hpp"
#include "camera/CameraHandler.hpp"
#include "engine/platform/Log.hpp"
#include "expeditions/map/DragTransform.hpp"
#include "expeditions/map/ExpeditionMapService.hpp"
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "expeditions/map/MapFXService.hpp"
#include "expeditions/map/UIExpeditionLocation.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/windows/ExpeditionEnergyBar.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveableExtension.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/UIInput.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UIGame.hpp"

DESCRIBE(ExpeditionMap3d::SaveData::LocationData) { FIELDS(locationType, isUnlock); }
DESCRIBE(ExpeditionMap3d::SaveData) { FIELDS(locations); }
DESCRIBE(ExpeditionMap3d) { FIELDS(_dragTransform, _mapFXService, _locations); }

void ExpeditionMap3d::OnWake()
{
    _expeditionMapService = DiNodeExternal::Get<ExpeditionMapService>();
    _expeditionTutorialService = DiNodeExternal::Get<ExpeditionTutorialService>();
    if (!SaveableExtension::HasSave(*this)) SaveableExtension::SetKey(*this, "expedition_map_3d");

    DiNodeExternal::Get<UIElementLoader>()->Load<ExpeditionEnergyBar>()->Owner().SetSiblingIndex(0);
    UIManager::GetModule<UIInput>()->SetDisableJoystick(true);
    UIManager::GetModule<UIGame>()->Hide();
}

// The record must be loaded before the camera is placed, because `MoveToLocationInstant` asks
// whether the marker is unlocked. The routines of `UnlockLocation` still wait at that point, so
// they have not yet unlocked a place for the camera's start.
void ExpeditionMap3d::OnFirstFrame()
{
    Load();
    for (LocationType type : _expeditionMapService->OpenLocations()) UnlockLocation(type);
    MoveToLocationInstant(_expeditionMapService->StartLocation());
    if (const auto& preset = _expeditionTutorialService->Preset(); preset.enable) SetTutorialLocation(preset.location);
    // Set only after the place to present is chosen: a routine that sees this flag can then rely
    // on `_tutorialLocation`.
    _isLoad = true;
    StartRoutine(WaitForWindow());
}

// A single pass in list order. With three markers in view at 30, 20 and 25 metres, the first two
// are shown, and the third is hidden because 25 is not below the nearest so far, 20. Markers out
// of view do not change `nearest`.
void ExpeditionMap3d::OnFrame()
{
    const Vector3 eye = CameraHandler::GetInstance().mainCamera->Owner().GetPosition();
    float nearest = INFINITY;
    for (const Ref<UIExpeditionLocation>& marker : _locations) {
        const float distance = Distance(eye, marker->Owner().GetPosition());
        if (marker->InCamera() && distance < nearest) {
            nearest = distance;
            marker->Show(/*isAnimated*/ true);
        } else {
            marker->Hide();
        }
    }
}

// ---- Its record

std::string ExpeditionMap3d::Save()
{
    SaveData data;
    for (const auto& marker : _locations) data.locations.push_back({marker->GetLocationType(), marker->IsUnlock()});
    return WriteRecord(data);
}

// The record can only unlock: an entry with `isUnlock` off leaves its marker as it is. A type
// without a marker is logged, and the other entries still load.
void ExpeditionMap3d::Load()
{
    SaveData saved;
    SaveableExtension::LoadData(*this, saved);
    for (const auto& [type, isUnlock] : saved.locations) {
        UIExpeditionLocation* const marker = FindLocation(type);
        if (!marker)
            Log::Error("Не найдена локация " + NameOf(type), this);
        else if (isUnlock)
            marker->SetUnlockValue(); // the marker's own first frame comes after this one, and shows it
    }
}

// ---- Its parts

DragTransform& ExpeditionMap3d::Rig() const { return *_dragTransform; }

UIExpeditionLocation* ExpeditionMap3d::FindLocation(LocationType type) const
{
    const auto found = std::ranges::find(_locations, type, &UIExpeditionLocation::GetLocationType);
    return found == _locations.end() ? nullptr : found->Get();
}

UIExpeditionLocation* ExpeditionMap3d::FindSource(const InventoryElement& item) const
{
    // Items are compared by address, so only the very same element counts. If several places give
    // it, the order of `_locations` decides.
    for (const Ref<UIExpeditionLocation>& marker : _locations) {
        if (!marker->Data()) continue;
        for (const auto& resource : marker->Data()->DefaultResources())
            if (resource.Item.Get() == &item) return marker.Get();
    }
    return nullptr;
}

void ExpeditionMap3d::FadeLocations(bool enable)
{
    for (const auto& marker : _locations) marker->SetFadeContent(enable);
}

void ExpeditionMap3d::MoveToLocationInstant(LocationType locationType)
{
    const UIExpeditionLocation* marker = FindLocation(locationType);
    // Only a locked place falls back to home. For a type without a marker the camera stays where
    // it is.
    if (marker && !marker->IsUnlock()) marker = FindLocation(LocationType::Home);
    if (marker) _dragTransform->MoveTo(marker->CameraPoint(), /*instant*/ true);
}

Routine ExpeditionMap3d::UnlockInTime(LocationType type)
{
    while (!_isLoad || (_tutorialLocation && !_isTutorialInit)) co_await NextFrame{};
    // `StartTutorial` keeps `_tutorialLocation` set until its delay ends. With the usual 1.3
    // seconds, the check after this pause still finds it and leaves that marker to the animated
    // unlocking.
    co_await Seconds{0.2f};
    UIExpeditionLocation* const marker = FindLocation(type);
    if (!marker)
        Log::Error("Локация не найдена " + NameOf(type));
    else if (!marker->IsUnlock() && _tutorialLocation != marker)
        marker->Unlock(/*instant*/ true);
}
