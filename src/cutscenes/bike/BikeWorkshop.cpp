/*
 * Carries the bike's upgrades into the scene and starts the ride to the map. While a level replay
 * is under way, the bike and the upgrade item are told to change instantly. Once the panel is at
 * its highest level, the mechanic moves to his point, both after loading and after an upgrade, and
 * the cutscene moves him there as well.
 */
#include "cutscenes/bike/BikeWorkshop.hpp"
#include "cutscenes/CutsceneActivator.hpp"
#include "engine/time/Tween.hpp"
#include "obstacles/machines/BikeAnimations.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(BikeWorkshop)
{
    FIELDS(_key, _upgradeItem, _bikeAnimations, _cutsceneActivator, _npc, _npcPoint, _ridePanel,
           _disableOnCutsceneObjects);
    OPERATIONS(CutsceneToMap, RelocateNpc);
}

void BikeWorkshop::Load()
{
    constexpr float untilHeHasLoaded = 0.5f;
    VehicleRepair::Load();
    if (_upgradePanel->IsMaxLevel()) Tween::Call(*this, untilHeHasLoaded, [this] { RelocateNpc(); }).Unscaled();
}

void BikeWorkshop::OnUpgrade()
{
    const bool isLoad = LevelReplay::IsUnderWay();
    UpLevelAnimation(isLoad);
    _upgradeItem->UpLevel(isLoad);
    RunRecipeActions();
    if (_upgradePanel->IsMaxLevel()) RelocateNpc();
}

void BikeWorkshop::UpLevelAnimation(bool instant) { _bikeAnimations->UpLevelAnimation(instant); }

void BikeWorkshop::RelocateNpc()
{
    if (_npc && _npcPoint) _npc->SetPosition(_npcPoint->GetPosition());
}

void BikeWorkshop::CutsceneToMap()
{
    // Tested before anything changes, so that a refusal leaves the ride panel and the scene's
    // objects as they were.
    if (!_cutsceneActivator->CanPlay("exit")) return; // or he could not even try again
    RelocateNpc();
    if (_ridePanel) _ridePanel->SetLockActivate(true);
    for (const Ref<SceneObject>& object : _disableOnCutsceneObjects) object->SetActive(false);
    _cutsceneActivator->Owner().SetActive(true);
    _cutsceneActivator->PlayAgain("exit");
}
