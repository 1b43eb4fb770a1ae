#pragma once
#include "upgrades/popup/PopupInfo.hpp"
#include "upgrades/recipes/LevelInfo.hpp"

class UpgradePanel;
class UpgradeRecipe;

/// Something, such as a dorm, whose levels an upgrade panel sells. The holder saves the level. By the end of its first
/// frame, it passes the saved level to `UpgradePanel::Restore`.
class IUpgradePanelHolder {
public:
    using PopupInfo = ::PopupInfo;

    virtual ~IUpgradePanelHolder() = default;
    virtual Ref<UpgradePanel> upgradePanel() const = 0;
    /// What the popup says at the end of a level-up. Called just before the level rises.
    virtual PopupInfo GetPopupInfo() const = 0;
    /// Called once, a few frames after the scene has started, even if the holder is switched off. The holder then calls
    /// `BindPanel`.
    virtual void SetInfo(IInventory* inventory) = 0;
    virtual std::vector<LevelInfo> GetLevelsInfo() const = 0;
    /// Called when the level has risen. The index of the level just bought is `CurrentLevel() - 1`.
    virtual void OnUpgrade() = 0;

protected:
    /// Gives the panel the holder's levels, and lets it call `OnUpgrade` and `GetPopupInfo`.
    void BindPanel(IInventory* inventory, const UpgradeRecipe* recipe);
};
