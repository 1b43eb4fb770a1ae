/*
 * Looks up panels by kind: the level comes from a `CheckUpgradePanelLevel` made for the one call,
 * the list from a walk over the actual world's panels.
 */
#include "upgrades/UpgradePanelFinder.hpp"
#include "upgrades/conditions/CheckUpgradePanelLevel.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "world/World.hpp"
#include <algorithm>

int UpgradePanelFinder::GetPanelLevel(UPEnumType type)
{
    CheckUpgradePanelLevel search(type);
    search.Init();
    return search.GetLevel();
}

std::vector<Ref<UpgradePanel>> UpgradePanelFinder::GetPanels(UPEnumType type)
{
    std::vector<Ref<UpgradePanel>> panels;
    if (const Ref world = World::GetActualWorld())
        for (const Ref<UpgradePanel>& panel : world->All<UpgradePanel>())
            if (panel && panel->UPType() == type) panels.push_back(panel);
    // Stable, so panels of equal level keep the world's order. Without a world the list is empty.
    std::ranges::stable_sort(panels, std::greater(), [](const auto& panel) { return panel->CurrentLevel(); });
    return panels;
}
