/*
 * Answers what the upgrade code asks through IShop by passing each question on to the shop's own
 * services. The class has no fields, so the one object that Get hands out can be shared, and
 * answers are worked out anew on each call. A missing video service, price asset or popup is no
 * error here: it gives 0 videos, nothing for sale, or no window.
 */
#include "items/inventory/InventoryCollection.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/Shopper.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "shop/missing/GetResourceTransitionButton.hpp"
#include "shop/missing/UIGetResourcesSlotsPopup.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/videos/VideoCountGroupService.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/IShop.hpp"
#include <algorithm>

/// What upgrade panels may ask of the shop.
class ShopOfUpgrades final : public IShop {
    bool HasVIP() const override { return IAPHandler::HasVIP(); }

    int SkipVideosLeft() const override
    {
        const auto* const videos = DiNodeExternal::TryGet<VideoCountGroupService>();
        const auto* const group = videos ? videos->GetGroup(VideoCountGroupService::GroupType::SkipTime) : nullptr;
        // With a maximum of 5 and 2 watched, 3 are left. Without a group, the answer is 0.
        return group ? group->WatchedCountMax() - group->WatchedCount : 0;
    }

    bool MayOffer(bool isAllowed) const override
    {
        // Forcing replaces only the caller's permission; it can't reopen a shop that is switched
        // off.
        return Shopper::IsServed() && (isAllowed || GetResourceTransitionButton::ForceEnabled());
    }

    bool SellsAnyOf(const InventoryCollection& items) const override
    {
        const Ref prices = RootDatabase::Get<GemsCurrencyConfig>();
        return prices && std::ranges::any_of(items.GetSlots(), [&](const auto& entry) {
                   return entry->amount > 0 && prices->CanGetResource(entry->element.Get());
               });
    }

    void OfferMissing(const InventoryCollection& price) const override
    {
        if (const Ref window = UIManager::GetModule<UIGetResourcesSlotsPopup>()) window->Show(price, {});
    }
};

const IShop& IShop::Get()
{
    static const ShopOfUpgrades shop;
    return shop;
}
