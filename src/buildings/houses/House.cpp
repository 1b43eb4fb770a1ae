/*
 * Answers questions about a house's levels and building work by asking its recipe, building and
 * upgrade panel.
 */
#include "buildings/houses/House.hpp"
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(House) { FIELDS(_key, _upgradableItem, _building); }

std::vector<LevelInfo> House::GetLevelsInfo() const { return _recipe->GetLevelsInfo(_key, _building->Icon(), 1); }

bool House::IsBuilded() const { return _building->IsBuilding(); }

bool House::InProgress() const { return OwnLevels::IsAtWork(*_building, *_upgradePanel); }

void House::Load()
{
    // Raises the look with `true` for saved levels; `Bungalow::OnUpgrade` passes `false`.
    Replay(LoadRecord().level, [this] { _upgradableItem->UpLevel(true); });
}
