/*
 * Brings a vehicle to its saved state and connects its first animation step to the garage. Loading
 * waits for the upgrade panel; then the garage's step is shown or awaited, and the saved levels
 * are set again one by one.
 */
#include "obstacles/machines/VehicleRepair.hpp"
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "upgrades/LevelReplay.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(VehicleRepair) { FIELDS(_building); }

void VehicleRepair::OnFirstFrame()
{
    _upgradePanel->WhenInit(this, [this] { Load(); });
}

void VehicleRepair::Load()
{
    // Lives until the end of Load, so it spans all the levels set below.
    const LevelReplay replay;
    if (_building->IsBuilding())
        UpLevelAnimation(true);
    else
        _building->onBuilding.Add(this, &VehicleRepair::OnGarageBuilt);
    const int saved = LoadRecord().level;
    // Setting the levels singly lets each one show its own step: a saved 3 sets 1, 2 and 3.
    for (int level = 1; level <= saved; ++level) _upgradePanel->SetLevel(level, true, true);
}

/// Also called when the garage reads its record after this vehicle has read its own.
void VehicleRepair::OnGarageBuilt()
{
    // The garage's step must play once only, so later events from the garage are no longer heard.
    _building->onBuilding.Remove(this, &VehicleRepair::OnGarageBuilt);
    UpLevelAnimation(LevelReplay::IsUnderWay());
}

std::vector<LevelInfo> VehicleRepair::GetLevelsLabelled(const std::string& label) const
{
    return _recipe->GetLevelsInfo(label, _building->Icon(), 1);
}

bool VehicleRepair::InProgress() const { return OwnLevels::IsAtWork(*_building, *_upgradePanel); }
