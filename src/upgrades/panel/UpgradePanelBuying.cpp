/*
 * Carries a purchase from the click to the risen level. `Buy` checks that a level is on sale, that
 * its conditions are met and that the price is there; `Upgrade` then pays and starts `AwaitLevel`,
 * which ends in `CompleteLevel`. `_isProcessUpgrade` is true from `Upgrade` until `CompleteLevel`
 * or `ResetProcess`, and bars a second purchase meanwhile. `_isDebugBuy` lets the same path run
 * without conditions or payment.
 */
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "items/inventory/IPaymentPlace.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"
#include "ui/widgets/ButtonAccessController.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/popup/UP_Popup.hpp"
#include "upgrades/popup/UP_PopupSlot.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"

// ---- The purchase

void UpgradePanel::Buy()
{
    if (!IsOnSale()) return;
    if (!_isDebugBuy && IsBlocked()) return;
    if (!_isDebugBuy && !HasItems()) return OfferWhatHeLacks();
    // Raised only for a purchase that goes through, not for a click that ends in an offer.
    onBuyClick();
    Upgrade(false);
}

bool UpgradePanel::IsOnSale() const
{
    return _isLoad && !_isProcessUpgrade && (!IsMaxLevel() || _settings.noUpLevelOnUpgrade);
}

void UpgradePanel::DebugBuy()
{
    if (!IsOnSale()) return;
    // Set before the press, because the click leads back to `Buy`, which reads it.
    _isDebugBuy = true;
    PressUpgradeButton();
    if (IsCollapsed()) ShowBar();
}

void UpgradePanel::RunManaully(int overrideTimer, bool needSettingCheck)
{
    StartRoutine(RunByCode(overrideTimer, needSettingCheck));
}

Routine UpgradePanel::RunByCode(int overrideTimer, bool needSettingCheck)
{
    constexpr float pause = 0.1f;
    while (!_isLoad) co_await NextFrame{};
    if (needSettingCheck && !_settings.manaullyRun) co_return;
    if (UP_Timer* const timer = Up_Timer()) {
        if (timer->processTimer().IsProcess()) co_return;
        timer->OverrideTimer = float(overrideTimer);
    }
    co_await Seconds{pause};
    Show(true);
    ShowBar();
    co_await Seconds{pause};
    PressUpgradeButton();
}

void UpgradePanel::PressUpgradeButton()
{
    if (_buttonUpgrade)
        _buttonUpgrade->GetButton()->Click();
    else
        Buy();
}

// ---- The level-up

void UpgradePanel::Upgrade(bool isLoad)
{
    SetActiveIfAny(_buttonUpgrade, false);
    _isProcessUpgrade = true;
    _isResumed = isLoad;
    onUpgradeStartAction.RaiseGuarded();
    // A resumed level-up was paid for in an earlier run, so it must not be charged again.
    if (!isLoad && !_isDebugBuy) Pay();
    if (_settings.fadeSlots) FadeSlots(0, true); // after paying, whose refresh would show them again
    // Kept so that `ResetProcess` can stop the wait.
    _levelUp = StartRoutine(AwaitLevel());
    if (!isLoad && MoravixSdk::Get().GetConfigInt("inter_at_craft_end") == 0) RequestInterstitial();
}

void UpgradePanel::Pay()
{
    const std::string source = IPaymentPlace::NameAbove(Owner());
    const InventoryCollection price = GetRecipeCollection();
    for (const auto& entry : price.GetSlots())
        if (entry->amount > 0) _inventory->Remove(entry->element, entry->amount, source);
}

void UpgradePanel::RequestInterstitial() const
{
    if (!_disableInterstitial) AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_Upgrade);
}

Routine UpgradePanel::AwaitLevel()
{
    // Waits at least one frame, even without a condition, so the level is not completed inside
    // `Upgrade`. The condition is read anew each frame and may be set or cleared meanwhile.
    do co_await NextFrame{};
    while (conditionUpgrade && !conditionUpgrade());
    CompleteLevel();
}

void UpgradePanel::CompleteLevel()
{
    // Read before the events: a listener may start the next level-up, which overwrites
    // `_isResumed`.
    const bool isLive = !_isResumed;
    if (!_settings.manaullyRun) SetState(UpgradePanelState::State::Expanded, false, false);
    SetActiveIfAny(_buttonUpgrade, true);
    if (_settings.showPopup && _upgradePanelPopup && !_upgradePanelPopup->IsActive()) {
        _upgradePanelPopup->Show(onPopup(), 0, _settings.popupDelayHide, *_settings.popupSlot);
        Hide();
    }
    BounceAnimationOutBack([this] { UpdateContent(); });

    if (!_settings.noUpLevelOnUpgrade) TakeLevel(_currentLevel + 1);
    // Cleared before the events, or a listener that buys the next level at once would be turned
    // away by `IsOnSale`.
    _isProcessUpgrade = _isDebugBuy = false;
    if (IsMaxLevel()) onMaxUpgrade();
    onUpgradeEndAction.RaiseGuarded();
    onOnlyUpgradeEndAction.RaiseGuarded();
    onNotInstantUpgradeEndAction.RaiseGuarded();
    ReportLevel();
    if (!isLive) return;
    // Only now: an ad takes the focus away, which saves, and a bench's level is not there before its holder has heard.
    RequestInterstitial();
    User::GetData().SaveData();
}

void UpgradePanel::ResetProcess()
{
    // Stopped first, so that the wait cannot complete the level after the flags are cleared.
    StopRoutine(_levelUp);
    _isProcessUpgrade = _isDebugBuy = false;
    if (const UP_Timer* const timer = Up_Timer()) timer->processTimer().Cancel();
    if (IsCollapsed()) ChangeState();
    UpdateContent();
    // `Upgrade` hid the button, and `CompleteLevel`, which would show it again, is not reached
    // after a reset.
    SetActiveIfAny(_buttonUpgrade, true);
}
