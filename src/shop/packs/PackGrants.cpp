/*
 * Hands out what the player has bought. The three purchase methods take the same path: find the
 * service, let it turn the product id into a pack, grant the contents, drop the pending purchase,
 * then save the user. Both lookups come before the first change, so a failed one is logged and
 * returns false with nothing given.
 */
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "shop/Shopper.hpp"
#include "shop/packs/contextual/ContextualPackService.hpp"
#include "shop/packs/craft/CraftPackService.hpp"
#include "shop/packs/gold/GoldPacksController.hpp"
#include "shop/rewards/OfferToolsEquipHandler.hpp"
#include "shop/store/IAPHandler.hpp"
#include "shop/window/UI_IAP_Shop.hpp"

// What `IAPHandler` gives for each kind of pack.

static bool GiveNothing(const std::string& reason)
{
    Log::Error(reason);
    return false;
}

// Gems and coins go to the wallet; another item reaches `Shopper::Give` only if `TryEquip` has not
// taken it, or an equipped tool would be given twice. The base `GetItems` has already dropped
// entries without an item or a count, which is why `item` is used unchecked.
static void GrantPack(const PackConfig& pack)
{
    constexpr float countUpTime = 0.5f;
    UserData& wallet = User::GetData();
    if (pack.GemsCount() > 0)
        wallet.AddMoneys(pack.GemsCount(), MoneyType::HardCurrency, false, countUpTime, pack.ProductId());
    for (const auto& [item, count] : pack.GetItems())
        if (item->displayName() == "Cap")
            wallet.AddMoneys(count, MoneyType::SoftCurrency, false, countUpTime, pack.ProductId());
        else if (!DiNodeExternal::CreateOrGet<OfferToolsEquipHandler>().TryEquip(item->name, count, "shop"))
            Shopper::Give(*item, count);
}

bool IAPHandler::BuyGoldPack(const std::string& productId)
{
    auto* const controller = DiNodeExternal::TryGet<GoldPacksController>();
    if (!controller) return GiveNothing("GoldPacks Controller not found!");
    const PackConfig* const pack = controller->GetConfigByPurchaseId(productId);
    if (!pack) return GiveNothing("GoldPack Config for purchase [" + productId + "] not found!");

    GrantPack(*pack);
    controller->RemovePurchasedPack(productId, *pack);
    // Comes after the grant and the removal, so that the saved user data already holds the goods.
    User::GetData().SaveData();
    if (const Ref shop = UI_IAP_Shop::Find()) shop->UpdateShopMoneys(1);
    return true;
}

bool IAPHandler::BuyCraftPack(const std::string& productId)
{
    auto* const service = DiNodeExternal::TryGet<CraftPackService>();
    if (!service) return GiveNothing("CraftPacks Service not found!");
    const PackConfig* const pack = service->GetConfigByPurchaseId(productId);
    if (!pack) return GiveNothing("Не найден конфиг для starter CraftPack");

    GrantPack(*pack);
    service->RemovePurchasedPack(productId, *pack);
    User::GetData().SaveData();
    return true;
}

bool IAPHandler::BuyContextualPack(const std::string& productId)
{
    auto* const service = DiNodeExternal::TryGet<ContextualPackService>();
    if (!service) return GiveNothing("ContextualPacks Service not found!");
    const PackConfig* const pack = service->GetConfigByPurchaseId(productId);
    if (!pack) return GiveNothing("ContexutalPack Config for purchase [" + productId + "] not found!");

    GrantPack(*pack);
    // Drops only the pending entry; purchase counts and cooldowns change in
    // `ContextualPackService::BuyPack`.
    service->RemovePurchasedPack(productId, *pack);
    User::GetData().SaveData();
    return true;
}
