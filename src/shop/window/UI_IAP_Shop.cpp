/*
 * Opens and closes the shop window together with its effects on the rest of the game. `Show`
 * records whether the HUD's counters were lifted, lowers them and muffles the world; `Hide`
 * reverses both, so the two calls belong together.
 */
#include "shop/window/UI_IAP_Shop.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/canvas/ScrollRectExtension.hpp"
#include "sdk/MoravixSdk.hpp"
#include "shop/store/PurchaseSlot.hpp"
#include "shop/window/OfferMood.hpp"
#include "ui/UIEffects.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"

DESCRIBE(UI_IAP_Shop)
{
    FIELDS(_uimoneys, _scroll, _gemsTransform, _defaultAnalyticsSource);
    OPERATIONS(UpdateShopMoneys, SetScrollVerticalPosition, SetScrollPositionToGems);
}

Ref<UI_IAP_Shop> UI_IAP_Shop::Find() { return UIManager::GetModule<UI_IAP_Shop>(); }

void UI_IAP_Shop::ShowGems(const std::string& source)
{
    const Ref shop = Find();
    if (!shop) return;
    // No reset to the top, as the next step scrolls to the gems anyway.
    if (!shop->IsShowed()) shop->Show(source, false);
    shop->SetScrollPositionToGems();
}

void UI_IAP_Shop::Show(const std::string& source, bool resetPosition)
{
    // Must not run again while the shop is open: the counters are lowered by then, so it would
    // record false and `Hide` would not lift them again.
    if (!IsShowed()) {
        _moneysOverlayEnabled = OfferMood::AreCountersLifted();
        OfferMood::LiftCounters(false);
    }
    UIElement::Show();
    if (resetPosition) SetScrollVerticalPosition(1);
    UpdateShopMoneys(0);
    OfferMood::MuffleWorld(true);
    SetSource(source);
    MoravixSdk::Get().TrackEvent("shop", {1}, {source, ""});
    Log::Info("track_shop_open: " + source);
}

void UI_IAP_Shop::Hide()
{
    if (const Ref effects = UIManager::GetModule<UIEffects>()) effects->HideAllFlyingSprites();
    UIElement::Hide();
    OfferMood::MuffleWorld(false);
    // Clearing the flag keeps a second `Hide` from lifting the counters once more.
    if (std::exchange(_moneysOverlayEnabled, false)) OfferMood::LiftCounters(true);
}

void UI_IAP_Shop::UpdateShopMoneys(float animateTime)
{
    for (const MoneyType type : {MoneyType::SoftCurrency, MoneyType::HardCurrency})
        _uimoneys->UpdateMoneyText(animateTime > 0, type, animateTime);
}

void UI_IAP_Shop::SetScrollVerticalPosition(float normalizedValue) { _scroll->SetVerticalPosition(normalizedValue); }
void UI_IAP_Shop::SetScrollPositionToGems() { ScrollRectExtension::SnapToY(*_scroll, *_gemsTransform); }

void UI_IAP_Shop::SetSource(const std::string& source)
{
    for (PurchaseSlot* slot : Owner().GetComponentsInChildren<PurchaseSlot>(SceneObject::Search::All))
        slot->SetAnalyticsSource(source);
}
