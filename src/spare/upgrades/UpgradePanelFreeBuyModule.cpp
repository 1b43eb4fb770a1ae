#include "upgrades/panel/UpgradePanel.hpp"

/// Lets a scene start a level-up without the player's tap.
class UpgradePanelFreeBuyModule final : public Component {
public:
    DESCRIBED(UpgradePanelFreeBuyModule);

    /// Only if so many levels are bought, and none is under way.
    void FreeBuy(int levelCheck)
    {
        if (!_upgradePanel->IsLoad()) return void(_upgradePanel->OnLoad.Add(this, [=, this] { FreeBuy(levelCheck); }));
        if (!_upgradePanel->IsProcessUpdate() && _upgradePanel->CurrentLevel() == levelCheck)
            _upgradePanel->RunManaully(0, false);
    }

private:
    Ref<UpgradePanel> _upgradePanel;
};
DESCRIBE(UpgradePanelFreeBuyModule)
{
    FIELDS(_upgradePanel);
    OPERATIONS(FreeBuy);
}
