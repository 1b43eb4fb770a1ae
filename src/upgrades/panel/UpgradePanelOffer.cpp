#include "kernel/assets/RootDatabase.hpp"
#include "shop/Shopper.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "shop/missing/GetResourceTransitionButton.hpp"
#include "shop/missing/UIGetResourcesSlotsPopup.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <algorithm>

// What the player lacks may be offered to him for videos or gems.

bool UpgradePanel::IsEnableGetResource() const { return _recipe && GetRecipeInfoCurrentLevel().showGetResources; }

bool UpgradePanel::IsRecipeHasResourceToBuy() const
{
    const auto* const prices = RootDatabase::Get<GemsCurrencyConfig>();
    if (!prices || _levelsInfo.empty()) return false;
    const InventoryCollection lacking = GetRemainingCollection(0);
    return std::ranges::any_of(lacking.GetSlots(), [&](const auto& entry) {
        return entry->amount > 0 && prices->CanGetResource(entry->element.Get());
    });
}

bool UpgradePanel::OffersWhatHeLacks() const
{
    const bool isAllowed = IsEnableGetResource() || GetResourceTransitionButton::ForceEnabled();
    return isAllowed && Shopper::IsServed() && IsRecipeHasResourceToBuy();
}

void UpgradePanel::OfferWhatHeLacks()
{
    auto* const window = UIManager::GetModule<UIGetResourcesSlotsPopup>();
    if (window && OffersWhatHeLacks()) window->Show(GetRecipeCollection(), {});
}
