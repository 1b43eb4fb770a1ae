/*
 * Chooses the look of the button from the state of its group, and turns a press into a counted use
 * followed by `OnGet`. `UpdateState` makes the choice; it runs when the button is enabled, after
 * each use, and when the group or the VIP status changes. Gems take another path: `UseGemsCount`
 * records the payment, and `FireOnGet` raises the event separately.
 */
#include "shop/videos/RewardVipButtonStateController.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/canvas/Text.hpp"
#include "shop/Shopper.hpp"
#include "shop/gems/GemsButtonController.hpp"
#include "shop/store/IAPHandler.hpp"
#include "ui/widgets/ButtonAccessController.hpp"

DESCRIBE(RewardVipButtonStateController)
{
    FIELDS(_states, _accessController, _group, _adPlacement, _counterPanel, _counterText, _timeText, OnStartAD, OnEndAD,
           OnGet);
    OPERATIONS(UpdateState, WatchVideoAD, UseGemsCount, FireOnGet);
}

void RewardVipButtonStateController::OnWake()
{
    _groupInstance = VideoCountGroupService::FindGroup(_group);
    if (_groupInstance) _groupInstance->OnChangeState.Add(this, &RewardVipButtonStateController::UpdateState);
    IAPHandler::onVipEnabled.Add(this, &RewardVipButtonStateController::UpdateState);
    IAPHandler::onVipDisabled.Add(this, &RewardVipButtonStateController::UpdateState);
}

bool RewardVipButtonStateController::IsOnlyVideoWithoutCounter() const { return !HasCounter() || !Shopper::IsServed(); }

void RewardVipButtonStateController::UpdateState()
{
    if (IsOnlyVideoWithoutCounter()) {
        SetState(Counter_State::Video);
        return ShowWithoutCounter();
    }
    // `_groupInstance` exists from here on, because `HasCounter` was true.
    const bool isPaid = _groupInstance->CanUseGems();
    // Gems must be tested first. Once a VIP has spent his extra videos, `CanUseRv` is false, so
    // `IsVipUse` is true again although he now has to pay.
    SetState(isPaid ? Counter_State::Gems : IsVipUse() ? Counter_State::VIP : Counter_State::Video);
    ShowUses(IsUsable() || (isPaid && _groupInstance->HasVipVideoPhase()));
}

void RewardVipButtonStateController::SetState(Counter_State state)
{
    _state = state;
    ShowFace(_states, int(state));
    if (state != Counter_State::Gems) return;
    auto* const gems = _states.at(int(state))->GetComponentInChildren<GemsButtonController>(SceneObject::Search::All);
    if (gems) gems->UpdateData(_groupInstance->GetCurrentGemsAmount(), _adPlacement);
}

void RewardVipButtonStateController::WatchVideoAD()
{
    // `ShowBusy` clears `_activeState`, so a second press does nothing while the video runs.
    if (!_activeState || _state == Counter_State::Gems) return;
    ShowBusy();
    if (_state == Counter_State::VIP) {
        CountVideo(true);
        return OnGet();
    }
    OnStartAD();
    // The button can be destroyed while the video runs, or by a listener of `OnGet`, so the `Ref`
    // is tested both times.
    const auto onEnd = [button = Ref(this)](bool result) {
        if (!button) return;
        button->CountVideo(result);
        if (result) button->OnGet();
        if (button) button->OnEndAD();
    };
    AdvertisingAdapter::ShowRewardedAd(onEnd, _adPlacement);
}

void RewardVipButtonStateController::CountVideo(bool result)
{
    // A video that was not finished costs no use. `UpdateState` must still run, since it enables
    // the button that `ShowBusy` disabled.
    if (result && !IsOnlyVideoWithoutCounter()) CountUse();
    UpdateState();
}

void RewardVipButtonStateController::UseGemsCount()
{
    // Leaves `WatchedCount` alone, so a payment only moves on to the next price and does not touch
    // the timer.
    _groupInstance->UseGems();
    UpdateState();
}
