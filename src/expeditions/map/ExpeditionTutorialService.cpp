/*
 * Holds the one preset that tells the map what to present, and passes it between scenes through
 * the prefs. It is read in `Init`, and written both when `onSaveCallback` fires and when the
 * service is disabled.
 */
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "save/SaveServicePrefs.hpp"

DESCRIBE(ExpeditionTutorialPreset)
{
    FIELDS(enable, enableMapFX, fxName, setStartLocation, startLocation, location, showNewExpWindowAtTheEnd,
           instantOpenLocations, showFingerOnButton, lockInput, cameraToLocation, startDelay, replayTutorial,
           replayTutorialWhileStillOnMap, enableFadePanel, fadePanelShowDelay);
}
DESCRIBE(ExpeditionTutorialService::SaveData) { FIELDS(preset); }
DESCRIBE(ExpeditionTutorialService) { FIELDS(_preset); }

std::vector<LocationType> ExpeditionTutorialPreset::GetLocations() const
{
    // The new place goes in front: with Home in `location` and Loneranch in the list, the result
    // is Home, Loneranch. Duplicates stay.
    std::vector<LocationType> locations = instantOpenLocations;
    locations.insert(locations.begin(), location);
    return locations;
}

void ExpeditionTutorialService::Init()
{
    Load();
    SaveServicePrefs::onSaveCallback.Add(this, &ExpeditionTutorialService::Save);
}

void ExpeditionTutorialService::OnDisable()
{
    SaveServicePrefs::onSaveCallback.Remove(this, &ExpeditionTutorialService::Save);
    // One last write keeps changes made since the last callback.
    Save();
}

void ExpeditionTutorialService::SetPreset(const ExpeditionTutorialPreset& preset)
{
    _preset = preset;
    if (!_preset.enable) ResetPreset();
}

void ExpeditionTutorialService::ResetPreset()
{
    _preset = {};
    // The default of `location` is Loneranch, so it has to be set to Home separately.
    _preset.location = LocationType::Home;
}

void ExpeditionTutorialService::NoteTrip()
{
    if (!_preset.replayTutorial) ResetPreset();
}

// ---- Its record

bool ExpeditionTutorialService::SaveData::IsSound() const
{
    constexpr float longestDelay = 60; // seconds; the map is locked meanwhile
    // 59 passes and 60 fails. A negative delay passes, too; the map then uses its usual one.
    return preset.startDelay < longestDelay;
}

void ExpeditionTutorialService::Save() { SaveServicePrefs::SetString(SaveKey, WriteRecord(SaveData{_preset})); }

void ExpeditionTutorialService::Load()
{
    const std::string text = SaveServicePrefs::GetString(SaveKey);
    SaveData saved;
    if (!text.empty() && SaveDamage::Read(SaveKey, saved, text)) SetPreset(saved.preset);
}
