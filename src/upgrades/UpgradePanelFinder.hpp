#pragma once
#include "upgrades/UPEnumType.hpp"

class UpgradePanel;

/// Finds the upgrade panels of one kind, and the level that they have reached.
struct UpgradePanelFinder {
    /// The highest level that the scene's panels of this kind show. Without such a panel: the highest level ever
    /// reached, or -1.
    static int GetPanelLevel(UPEnumType type);
    /// The panels of the scene, switched on or off, from the highest level to the lowest.
    static std::vector<Ref<UpgradePanel>> GetPanels(UPEnumType type);
};
