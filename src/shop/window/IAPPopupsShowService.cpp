/*
 * Connects the saved switches of the offers with the rules that count ads and open windows. Init
 * starts the rule for the buttons, and the one for VIP if the save says that it is enabled;
 * EnableVipPopup can start the latter in the middle of a session. The craft pack has no rule here:
 * its popup is opened by a call that repeats itself until the screen is free.
 */
#include "shop/window/IAPPopupsShowService.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/assets/Settings.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "save/SaveServicePrefs.hpp"
#include "shop/Shopper.hpp"
#include "shop/packs/craft/CraftPackTimer.hpp"
#include "shop/packs/craft/UICraftPack.hpp"
#include "shop/packs/craft/UpdateStateCraftPack.hpp"
#include "shop/store/PurchasesConfig.hpp"
#include "ui/UIManager.hpp"
#include "world/World.hpp"

DESCRIBE(IAPPopupsShowService) { FIELDS(_config, _showObjectsVideo); }

static constexpr std::string_view vipPopupKey = "vip_popup_enabled", craftPackPopupKey = "starter_pack_popup_enabled";

/// For offers that open by themselves. What he opens himself, he sees.
static bool MayOffersOpen() { return Shopper::IsServed() && !Settings::DisableIAPPopups(); }

void IAPPopupsShowService::Init()
{
    if (!Shopper::IsServed()) return;
    ButtonsRule().InitShow("Show_IapButtons", {_config->IapShowButtonsAtInter});
    // IsShowed reads a key built from the tag, so it can be asked only after InitShow has set the
    // tag.
    if (ButtonsRule().IsShowed())
        OnButtonsShowed();
    else
        ButtonsRule().OnShowed.Add(this, &IAPPopupsShowService::OnButtonsShowed);

    if (MayOffersOpen() && SaveServicePrefs::GetInt(vipPopupKey) == 1)
        VipRule().InitShow("Show_Vip", _config->VipShowAtReward);
}

void IAPPopupsShowService::OnButtonsShowed()
{
    // Set before the event, for buttons that come later and look at the flag instead of waiting.
    ShopButtonsEnabled = true;
    OnShopButtonsShowed();
}

// ---- VIP

void IAPPopupsShowService::EnableVipPopup()
{
    if (!Shopper::IsServed()) return;
    // Saved even when offers may not open now, so that a later Init can start the rule.
    SaveServicePrefs::SetInt(vipPopupKey, 1);
    if (!MayOffersOpen()) return;
    std::vector<int> fromNowOn = _config->VipShowAtReward;
    // The rule compares with the count of the whole session, so after 3 videos {2, 5} becomes {5,
    // 8}.
    for (int& videos : fromNowOn) videos += AdvertisingAdapter::ShowedRewardsSessionCount();
    VipRule().InitShow("Show_Vip", fromNowOn);
}

void IAPPopupsShowService::ForceShowVipPopup()
{
    if (MayOffersOpen()) VipRule().ForceShow();
}

// ---- The craft pack

bool IAPPopupsShowService::CraftPackEnable()
{
    return Shopper::IsServed() && SaveServicePrefs::GetInt(craftPackPopupKey) == 1;
}
void IAPPopupsShowService::SetCraftPackEnable(bool isEnabled)
{
    SaveServicePrefs::SetInt(craftPackPopupKey, isEnabled);
}

void IAPPopupsShowService::EnableStarterPackPopup()
{
    if (CraftPackEnable() || !Shopper::IsServed()) return;
    if (auto* const timer = DiNodeExternal::TryGet<CraftPackTimer>()) timer->OnEnableCraftPack();
    SetCraftPackEnable(true);
    if (const Ref world = World::GetActualWorld())
        for (const auto& spot : world->All<UpdateStateCraftPack>())
            if (spot) spot->UpdateEnable();
    Log::Info("enable craft pack");
}

void IAPPopupsShowService::ForceShowStarterPackPopup(float delay)
{
    constexpr float pause = 1; // seconds until it asks again
    const Ref popup = UIManager::GetModule<UICraftPackPopup>();
    if (!popup || popup->IsShowed() || !MayOffersOpen()) return;
    if (delay <= 0 && PopupQueueElement::IsScreenFree()) return popup->Show();
    // With a delay of 5 it asks after 5 seconds, then every second while another popup is open.
    Tween::Call(*this, delay > 0 ? delay : pause, [this] { ForceShowStarterPackPopup(0); });
}
