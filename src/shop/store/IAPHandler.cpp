/*
 * Hands out bought goods and keeps the VIP state. A store purchase enters through
 * `BuyProduct(product)`, which tries the grants that fit the id, lets the listeners of
 * `onProductBought` add theirs, then saves. VIP is held in two preferences that `SetVip` writes
 * together; `UpdatePremiumState` carries the second one over to the SDK, while
 * `VipCustomTimerService` looks after the end of the VIP time.
 */
#include "shop/store/IAPHandler.hpp"
#include "analytics/CustomEventsService.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/SaveStore.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"
#include "shop/store/PurchaseType.hpp"
#include "shop/store/PurchasesConfig.hpp"
#include "shop/videos/VideoCountGroupService.hpp"
#include "shop/vip/VipCustomTimerService.hpp"
#include "shop/window/UI_IAP_Shop.hpp"

DESCRIBE(IAPHandler) {}

void IAPHandler::OnFirstFrame()
{
    UpdatePremiumState("scene_start"); // the publisher's services may have forgotten it
    Store::Get().SetBuyAdapter(*this);
}

// ---- VIP

static constexpr std::string_view vipKey = "Vip", noAdsVipKey = "noads_vip";

bool IAPHandler::HasVIP() { return SaveServicePrefs::GetInt(vipKey) == 1; }

/// Saves only once the end is stored, too: a VIP without one would stay for ever.
void IAPHandler::EnableVIP(bool save, int seconds, bool addTime)
{
    // The event comes last, so its listeners find the flags set, the timer started and, if asked
    // for, the save made.
    SetVip(true, "enable_vip");
    if (const Ref timer = DiNodeExternal::Get<VipCustomTimerService>()) timer->RunTimer(seconds, addTime);
    if (save) User::GetData().SaveData();
    onVipEnabled.RaiseGuarded();
}

void IAPHandler::DisableVIP(bool save)
{
    SetVip(false, "disable_vip");
    if (save) User::GetData().SaveData();
    onVipDisabled.RaiseGuarded();
}

void IAPHandler::ForceSyncState()
{
    // Comes before the comparison below, since the service may switch VIP off if the time in the
    // new save is over.
    if (auto* const timer = DiNodeExternal::TryGet<VipCustomTimerService>(); timer && HasVIP()) timer->UpdateState();
    // Raises an event only if the SDK had to be changed. For example, a save with VIP and an SDK
    // without premium raises `onVipEnabled`; if the two agree, listeners hear nothing.
    if (UpdatePremiumState("cloud_peristant_sync")) (HasVIP() ? onVipEnabled : onVipDisabled).RaiseGuarded();
}

void IAPHandler::SetVip(bool isOn, const std::string& source)
{
    SaveServicePrefs::SetInt(vipKey, isOn, "iaps");
    SaveServicePrefs::SetInt(noAdsVipKey, isOn, "iaps");
    // Must follow both writes, as it reads `noAdsVipKey` back from the preferences.
    UpdatePremiumState(source);
}

/// Returns false when nothing has changed.
bool IAPHandler::UpdatePremiumState(const std::string& source)
{
    const bool isPremium = SaveServicePrefs::GetInt(noAdsVipKey) == 1;
    // Compares with the SDK's own state, so a repeated call sends no second analytics event.
    if (isPremium == MoravixSdk::Get().IsPremium()) return false;
    MoravixSdk::Get().SetPremium(isPremium);
    CustomEventsService::TrackEvent("update_premium_state",
                                    (isPremium ? "Enabled. VIP:True. Source:" : "Disabled. Source:") + source);
    return true;
}

// ---- Grants

void IAPHandler::BuyProduct(const Product& product)
{
    // Throws before saving if neither a grant nor a listener gave something.
    if (!BuyProduct(product.id, product)) throw std::runtime_error("Nothing was given for " + product.id);
    User::GetData().SaveData();
    if (SaveStore::Get().HasFailed()) throw std::runtime_error(product.id + " was given, but not saved");
}

/// An identifier may be that of a pack and of an offer: each check stands for itself.
bool IAPHandler::BuyProduct(const std::string& productID, const Product& product)
{
    const auto names = NamesOf(PurchaseType{});
    const auto named = std::ranges::find(names, productID, &EnumName::name);
    // An unknown id becomes 0, which lies in none of the ranges below, as the kinds start at 1. It
    // still reaches the listeners.
    const int kind = named == names.end() ? 0 : named->value;
    const auto isBetween = [kind](PurchaseType first, PurchaseType last) {
        return int(first) <= kind && kind <= int(last);
    };

    using enum PurchaseType;
    const bool isVip = kind == int(VIP), areGems = isBetween(GemsTier1, GemsTier6);
    bool isGiven = isVip || areGems;
    if (isVip) BuyVip();
    if (areGems) {
        // For "GemsTier3" the kind is 4 and `GemsTier1` is 2, so the tier is 2: the third entry of
        // `ShopGemsCount`, reported as "shop_gems_tier_3". The list needs an entry for each gem
        // tier, or `at` throws.
        const int tier = kind - int(GemsTier1);
        BuyGems(RootDatabase::Get<PurchasesConfig>()->ShopGemsCount.at(tier),
                "shop_gems_tier_" + std::to_string(tier + 1));
    }
    // `|=` evaluates its right side even if `isGiven` is already true, so an earlier grant does
    // not stop this one.
    if (isBetween(CraftPackTier1, CraftPackTier26)) isGiven |= BuyCraftPack(productID);
    if (isBetween(GoldPickaxe3d, GoldHoover30d)) isGiven |= BuyGoldPack(productID);
    if (isBetween(ContextualGoldenChest, ContextualHay)) isGiven |= BuyContextualPack(productID);
    // A listener can set `isGiven` by reference, which makes an id count as given that no range
    // here covers.
    onProductBought(productID, product, isGiven);
    return isGiven;
}

static void AddBoughtMoneys(int count, MoneyType type, const std::string& place)
{
    constexpr float countUpTime = 0.5f;
    User::GetData().AddMoneys(count, type, false, countUpTime, place);
    User::GetData().SaveData();
}

void IAPHandler::BuyGems(int count, const std::string& place)
{
    AddBoughtMoneys(count, MoneyType::HardCurrency, place);
}
void IAPHandler::BuyCoins(int count, const std::string& place)
{
    AddBoughtMoneys(count, MoneyType::SoftCurrency, place);
}

void IAPHandler::BuyGemsByTier(int tier)
{
    // The difference is 7 - 2 = 5, so tiers 0 to 5 pass and others are ignored. Tier 5 then
    // becomes `GemsTier6`.
    if (tier < 0 || tier > int(PurchaseType::GemsTier6) - int(PurchaseType::GemsTier1)) return;
    const std::string id = ProductIdOf(PurchaseType(int(PurchaseType::GemsTier1) + tier));
    // Calls the static overload, so a grant that gives nothing does not throw here. `BuyGems`
    // saves by itself.
    BuyProduct(id, {id, ""});
}

void IAPHandler::BuyVip()
{
    const PurchasesConfig& config = *RootDatabase::Get<PurchasesConfig>();
    // Passes false for `addTime`, so the bought seconds are not added to time that is left.
    EnableVIP(true, config.VipDurationSeconds, false);
    // Before the last save, or a kill would bring the old counts back.
    if (const Ref groups = DiNodeExternal::Get<VideoCountGroupService>()) groups->RestoreAllCounters();
    BuyGems(config.VipGemsCount, "buy_vip");
    BuyCoins(config.VipCoinsCount, "buy_vip");
    if (const Ref shop = UI_IAP_Shop::Find()) shop->UpdateShopMoneys(1);
    onBuyVip.RaiseGuarded();
}
