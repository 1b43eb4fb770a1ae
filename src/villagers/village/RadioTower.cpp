#include "villagers/village/RadioTower.hpp"
#include "buildings/Levels.hpp"
#include "buildings/construction/Building.hpp"
#include "engine/data/Record.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/village/BuildingAnimations.hpp"

DESCRIBE(RadioTower) { FIELDS(_key, _upgradePanel, _upgradeItem, _recipe, _building, _towerAnimations); }
DESCRIBE(RadioTower::SaveStruct) { FIELDS(level); }

std::vector<LevelInfo> RadioTower::GetLevelsInfo() const { return _recipe->GetLevelsInfo(_key, _building->Icon(), 1); }

void RadioTower::OnUpgrade()
{
    Rise(false);
    _recipe->OnRecipeActions(Owner(), _upgradePanel->CurrentLevel() - 1);
}

void RadioTower::Rise(bool isLoad)
{
    _towerAnimations->UpLevelAnimation(isLoad);
    _upgradeItem->UpLevel(true);
}

bool RadioTower::InProgress() const
{
    return !_upgradePanel->IsMaxLevel() &&
           (_upgradePanel->IsProcessUpdate() || _building->upgradePanel()->IsProcessUpdate());
}

// ---- The record

std::string RadioTower::Save() { return _isLoaded ? WriteRecord(SaveStruct{_upgradePanel->CurrentLevel()}) : ""; }

void RadioTower::Load()
{
    if (!_building->IsLoaded()) return void(DelayCall(0, [this] { Load(); }));
    _isLoaded = true;
    if (_building->IsBuilding())
        _towerAnimations->UpLevelAnimation(true);
    else
        _building->onBuilding.Add(this, [this] { _towerAnimations->UpLevelAnimation(false); });
    if (SaveStruct saved; SaveableExtension::LoadData(*this, saved))
        Levels::Restore(*_upgradePanel, *_recipe, saved.level, [this] { Rise(true); });
}
