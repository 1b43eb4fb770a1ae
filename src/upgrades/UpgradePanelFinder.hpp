#pragma once
#include "upgrades/UPEnumType.hpp"

class UpgradePanel;

/// Finds the panels of one kind, and how far they have come.
struct UpgradePanelFinder {
    /// The highest level, as the player sees it, among the scene's panels of this kind. If there are none, the highest
    /// level ever reached, or -1.
    static int GetPanelLevel(UPEnumType type);
    /// The panels of the scene, switched on or off, from the highest level to the lowest.
    static std::vector<Ref<UpgradePanel>> GetPanels(UPEnumType type);
};
