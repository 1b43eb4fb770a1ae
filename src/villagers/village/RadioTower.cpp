/*
 * Raises the tower's model by the same step, Rise, for a new upgrade and for the levels restored
 * from the save. A new upgrade also runs the recipe's actions, while a restored one must not
 * repeat them.
 */
#include "villagers/village/RadioTower.hpp"
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/work_places/BuildingAnimations.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(RadioTower) { FIELDS(_key, _upgradeItem, _building, _towerAnimations); }

std::vector<LevelInfo> RadioTower::GetLevelsInfo() const { return _recipe->GetLevelsInfo(_key, _building->Icon(), 1); }

void RadioTower::OnUpgrade()
{
    Rise(false);
    RunRecipeActions();
}

void RadioTower::Rise(bool isLoad)
{
    _towerAnimations->UpLevelAnimation(isLoad);
    _upgradeItem->UpLevel(true);
}

bool RadioTower::InProgress() const { return OwnLevels::IsAtWork(*_building, *_upgradePanel); }

void RadioTower::Load()
{
    // Tries again by a delayed call until the building has loaded, because the branch below reads
    // its state only once.
    if (!_building->IsLoaded()) return void(DelayCall(0, [this] { Load(); }));
    if (_building->IsBuilding())
        _towerAnimations->UpLevelAnimation(true);
    else
        _building->onBuilding.Add(this, [this] { _towerAnimations->UpLevelAnimation(false); });
    Replay(LoadRecord().level, [this] { Rise(true); });
}
