#pragma once

class UpgradePanel;

/// Something whose levels an upgrade panel sells.
class IUpgradePanelHolder {
public:
    virtual ~IUpgradePanelHolder() = default;
    virtual UpgradePanel* upgradePanel() const = 0;
};
