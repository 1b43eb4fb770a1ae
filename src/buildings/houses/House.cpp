#include "buildings/houses/House.hpp"
#include "buildings/Levels.hpp"
#include "buildings/construction/Building.hpp"
#include "engine/data/Record.hpp"
#include "save/SaveableExtension.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(House) { FIELDS(_key, _upgradePanel, _upgradableItem, _recipe, _building); }
DESCRIBE(House::SaveData) { FIELDS(level); }

std::vector<LevelInfo> House::GetLevelsInfo() const { return _recipe->GetLevelsInfo(_key, _building->Icon(), 1); }

bool House::IsBuilded() const { return _building->IsBuilding(); }

bool House::InProgress() const
{
    return !_upgradePanel->IsMaxLevel() &&
           (_upgradePanel->IsProcessUpdate() || _building->upgradePanel()->IsProcessUpdate());
}

void House::UpLevel(bool disableAnimation)
{
    ++_level;
    _upgradableItem->UpLevel(disableAnimation);
}

std::string House::Save() { return _isLoaded ? WriteRecord(SaveData{_level}) : ""; }

void House::Load()
{
    _isLoaded = true;
    if (SaveData saved; SaveableExtension::LoadData(*this, saved))
        Levels::Restore(*_upgradePanel, *_recipe, saved.level, [this] { UpLevel(true); });
}
