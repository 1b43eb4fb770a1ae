#pragma once
#include "upgrades/IUpgradePanelHolder.hpp"
#include "upgrades/UpgradePanel.hpp"

/// A bench at which the player buys the tiers of a tool. So far it only holds its panel.
class UpgradeBenchEquipment final : public Component, public IUpgradePanelHolder {
public:
    DESCRIBED(UpgradeBenchEquipment);
    UpgradePanel* upgradePanel() const override { return _upgradePanel.Get(); }

private:
    Ref<UpgradePanel> _upgradePanel;
};
