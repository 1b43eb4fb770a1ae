/*
 * Sells a level and waits until it is there. `Buy` checks conditions and price, `Begin` takes the
 * payment and starts `AwaitLevel`, and that raises `onReady`, whose listener has to call `End`
 * before another purchase can begin. A level-up from the save enters at `Begin` and skips payment,
 * ads and the closing save.
 */
#include "upgrades/panel/UpgradePanelSale.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "engine/object/Routines.hpp"
#include "items/inventory/IPaymentPlace.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"
#include "ui/widgets/ButtonAccessController.hpp"
#include "upgrades/IShop.hpp"
#include "upgrades/UpgradeHelpers.hpp"

// ---- The purchase

void UpgradePanel::Sale::Buy()
{
    if (!MayBegin()) return;
    // A free purchase passes over both the conditions and the price.
    if (!_isForNothing) {
        if (_panel.IsBlocked()) return;
        if (!_panel.HasItems()) {
            if (_panel.OffersWhatHeLacks()) IShop::Get().OfferMissing(_panel.GetRecipeCollection());
            return;
        }
    }
    TouchRouter::IgnoreSecondTap(); // a level that needs no time is followed by the next one at once
    _panel.onBuyClick();
    Begin(false);
}

void UpgradePanel::Sale::BuyForNothing()
{
    if (!MayBegin()) return;
    // Set before the press, since `Buy` and `Begin` read it; `End` clears it again.
    _isForNothing = true;
    PressButton();
}

bool UpgradePanel::Sale::MayBegin() const
{
    // Nothing is sold before the record is loaded, as a level-up from there may still have to go
    // on.
    return _panel._isLoad && !_isUnderWay && (!_panel.IsMaxLevel() || _panel._settings.noUpLevelOnUpgrade);
}

void UpgradePanel::Sale::PressButton()
{
    if (_panel._buttonUpgrade)
        _panel._buttonUpgrade->GetButton()->Click();
    else
        Buy();
}

// ---- The level-up

void UpgradePanel::Sale::Begin(bool isFromRecord)
{
    SetActiveIfAny(_panel._buttonUpgrade, false);
    // Set before any listener is called, so that none of them can start a second purchase.
    _isUnderWay = true;
    _isFromRecord = isFromRecord;
    _panel.onUpgradeStartAction.RaiseGuarded();
    if (!isFromRecord && !_isForNothing) Pay();
    onPaid();
    _waiting = ::StartRoutine(*this, AwaitLevel());
    if (!isFromRecord && MoravixSdk::Get().GetConfigInt("inter_at_craft_end") == 0) RequestInterstitial();
}

void UpgradePanel::Sale::Pay() const
{
    const std::string source = IPaymentPlace::NameAbove(_panel.Owner());
    const InventoryCollection price = _panel.GetRecipeCollection();
    for (const auto& entry : price.GetSlots())
        if (entry->amount > 0) _panel._inventory->Remove(entry->element, entry->amount, source);
}

void UpgradePanel::Sale::RequestInterstitial() const
{
    if (!_panel._disableInterstitial) AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_Upgrade);
}

Routine UpgradePanel::Sale::AwaitLevel()
{
    // At least one frame passes, so `onReady` is never raised from within `Begin`. A missing
    // `conditionUpgrade` counts as met.
    do co_await NextFrame{};
    while (!_panel.IsLive() || (_panel.conditionUpgrade && !_panel.conditionUpgrade()));
    onReady();
    if (_isFromRecord) co_return;
    // Only now, as an ad takes the focus away, at which the game saves: before `onReady` the save would lack a bench's
    // new level.
    RequestInterstitial();
    User::GetData().SaveData();
}

void UpgradePanel::Sale::End()
{
    _isUnderWay = _isForNothing = false;
    SetActiveIfAny(_panel._buttonUpgrade, true);
}

void UpgradePanel::Sale::Stop()
{
    // The wait ends without `onReady`, and a price already paid is not given back here.
    Engine::Get().routines.Stop(_waiting);
    End();
}
