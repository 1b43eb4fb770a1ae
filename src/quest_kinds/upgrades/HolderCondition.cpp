/*
 * Reaches the panel through `building` on each call, so `Panel()` and `Level()` need a building;
 * the public methods test for one first.
 */
#include "quest_kinds/upgrades/HolderCondition.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "upgrades/IUpgradePanelHolder.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(HolderCondition) { FIELDS(building, _tutorTarget); }

UpgradePanel& HolderCondition::Panel() const { return *building->upgradePanel(); }

// A `CurrentLevel()` of 0 gives 1, not built yet.
int HolderCondition::Level() const { return Panel().CurrentLevel() + 1; }

void HolderCondition::ForceCompleteCondition()
{
    // Without a building, or at its last level, nothing is raised, but the condition still
    // completes.
    if (building && !Panel().IsMaxLevel()) {
        if (Panel().IsProcessUpdate()) Panel().ResetProcess();
        Panel().SetLevel(Panel().CurrentLevel() + 1, true, true);
    }
    CompleteCondition();
}

void HolderCondition::ShowTutorial()
{
    CameraStaticService::ShowTutorCamera(_tutorTarget ? _tutorTarget.Get() : building ? &Panel().Owner() : nullptr);
}
