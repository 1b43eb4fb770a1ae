/*
 * Gives a panel its levels and two callbacks that lead back to the holder.
 */
#include "upgrades/IUpgradePanelHolder.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

void IUpgradePanelHolder::BindPanel(IInventory* inventory, const UpgradeRecipe* recipe)
{
    const Ref<IUpgradePanelHolder> holder = this;
    const auto onUpgrade = [holder] {
        if (holder) holder->OnUpgrade();
    };
    // With no holder left, the popup gets an empty `PopupInfo`, just as `onUpgrade` then does
    // nothing.
    const auto getPopupInfo = [holder] { return holder ? holder->GetPopupInfo() : PopupInfo(); };
    upgradePanel()->SetInfo(inventory, recipe, GetLevelsInfo(), onUpgrade, getPopupInfo);
}
