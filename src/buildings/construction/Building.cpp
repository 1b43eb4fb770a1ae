/*
 * Runs a building from its saved record through each level-up. On waking it subscribes to its
 * panel, and on the first frame `Load` brings back the level. In play, the panel's start and end
 * events drive fence, zone and sounds, while `OnUpgrade` shows the new level and runs the recipe's
 * actions. Both ways meet in `Upgrade`, which counts the level and tells the listeners.
 */
#include "buildings/construction/Building.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/object/Guard.hpp"
#include "engine/platform/Log.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/MasterVolume.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(Building)
{
    FIELDS(_buildOnStart, _isUpgradeItem, interactiveZoneShowType, _nameBuilding, _icon, _upgradeItem, _borders,
           _interactZone, _isDisableBuildAnimation);
    FIELDS(_startUpgradeSound, _upgradeLoopSound, _finalUpgradeSound, _audioMixer, _masterVolumeParameter,
           onUpgradeEvent, onUpgradeOnceEvent);
    OPERATIONS(ShowInteractZone);
}

void Building::Init(bool isReset)
{
    _upgradePanel->Owner().SetActive(true);
    SetActiveIfAny(_interactZone, interactiveZoneShowType == InteractiveZoneShowType::All);
    // A reset skips this, because the handlers from the first `Init` would otherwise be joined by
    // a second set.
    if (!isReset) UpdateBuildingVisual();
}

void Building::UpdateBuildingVisual()
{
    _upgradePanel->onUpgradeStartAction.Add(this, &Building::OnUpgradeStart);
    _upgradePanel->onUpgradeEndAction.Add(this, &Building::OnUpgradeEnd);
}

std::vector<LevelInfo> Building::GetLevelsInfo() const
{
    if (_recipe) return _recipe->GetLevelsInfo(_nameBuilding, Icon());
    Log::Error("Recipe = null ! " + Owner().name, this);
    return {};
}

// ---- A level-up

void Building::OnUpgradeStart()
{
    SetActiveIfAny(_borders, true);
    ShowInteractZone(false);
    if (_startUpgradeSound) _startUpgradeSound->Play();
    if (_upgradeLoopSound) _upgradeLoopSound->Play();
}

void Building::OnUpgradeEnd()
{
    if (_upgradeLoopSound) _upgradeLoopSound->Stop();
    // The volume decides only about this last sound; the loop is stopped in any case.
    if (_finalUpgradeSound && IsMasterVolumeAllowed()) _finalUpgradeSound->Play();
}

void Building::OnCompleteUpdateVisual()
{
    SetActiveIfAny(_borders, false);
    ShowInteractZone(true);
}

void Building::ShowInteractZone(bool isShown)
{
    if (interactiveZoneShowType == InteractiveZoneShowType::None) return;
    // The ceremony of a new look may end while the next level is under way.
    SetActiveIfAny(_interactZone, isShown && !_upgradePanel->IsProcessUpdate());
}

bool Building::IsMasterVolumeAllowed() const { return IsMasterVolumeUp(_audioMixer.Get(), _masterVolumeParameter); }

void Building::OnUpgrade()
{
    OnCompleteUpdateVisual(); // first, as the ceremony of the new look may keep the zone off until all has landed
    Upgrade(_isDisableBuildAnimation, false);
    RunRecipeActions();
}

void Building::Upgrade(bool instant, bool fromSaves)
{
    using enum UpgradableItem::Arrival;
    SetActiveIfAny(_borders, false);
    // Counted before the events, so that listeners already find `IsBuilding` true.
    ++_countBuild;
    if (_upgradeItem && (_isUpgradeItem || fromSaves))
        _upgradeItem->Reach(fromSaves ? Restored : instant ? Plain : Animated);
    if (!fromSaves) onUpgradeOnceEvent();
    onUpgradeEvent();
    onBuilding();
}

// ---- The record

void Building::Load()
{
    const LevelReplay replay;
    // A saved level outranks `_buildOnStart`. With neither, nothing is restored and the building
    // stays unbuilt.
    if (const int level = LoadRecord().level; level > 0)
        Restore(level, true);
    else if (_buildOnStart)
        Restore(_recipe ? int(_recipe->Slots().size()) : 0, false);
}

void Building::Restore(int level, bool fromSaves)
{
    // Whatever fails to show, the level stays his.
    Guard(*this, [&] {
        if (_isUpgradeItem && _upgradeItem)
            for (int earlier = 1; earlier < level; ++earlier) _upgradeItem->UpLevel(true);
        Upgrade(true, fromSaves);
    });
    _upgradePanel->Restore(level);
    // If the panel is in the middle of a level-up after its restore, fence and zone stay as they
    // are until that is done.
    if (!_upgradePanel->IsProcessUpdate()) OnCompleteUpdateVisual();
}
