#include "upgrades/IShop.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

// What the player lacks may be offered to him for videos or gems.

bool UpgradePanel::IsEnableGetResource() const { return _recipe && GetRecipeInfoCurrentLevel().showGetResources; }

bool UpgradePanel::IsRecipeHasResourceToBuy() const
{
    return !_levelsInfo.empty() && IShop::Get().SellsAnyOf(GetRemainingCollection(0));
}

bool UpgradePanel::OffersWhatHeLacks() const
{
    return IShop::Get().MayOffer(IsEnableGetResource()) && IsRecipeHasResourceToBuy();
}

void UpgradePanel::OfferWhatHeLacks()
{
    if (OffersWhatHeLacks()) IShop::Get().OfferMissing(GetRecipeCollection());
}
