#pragma once
#include "upgrades/UPEnumType.hpp"

class UpgradePanel;

/// How far a kind of panel has come.
struct UpgradePanelFinder {
    /// The level of the scene's best panel, with its offset; without a panel the highest ever reached; else -1.
    static int GetPanelLevel(UPEnumType type);
    /// The panels of the scene, switched on or off, from the highest level to the lowest.
    static std::vector<Ref<UpgradePanel>> GetPanels(UPEnumType type);
};
