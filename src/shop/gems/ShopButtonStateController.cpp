/*
 * Drives a shop button that gives its goods for a purchase, a video or nothing, and a badge that
 * shows when the shared video group is ready. Changes of the group or of the VIP status lead to
 * UpdateState, which works out the state afresh, shows its face and tells the listeners. A use is
 * counted first, then rewarded, and then the state is worked out again. The group has to be found
 * before anything else runs, as most methods rely on it.
 */
#include "shop/gems/ShopButtonStateController.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include "shop/store/IAPHandler.hpp"

DESCRIBE(ShopButtonStateController)
{
    FIELDS(_states, _timeText, _videoCountText, _adPlacement, _useVideo, OnWatch);
    OPERATIONS(UpdateState, WatchVideoAD, WatchFree, ScreenRewardTrackOffer, UseRewardTrackOffer);
}

void ShopButtonStateController::OnWake()
{
    _groupInstance = VideoCountGroupService::FindGroup(GroupType::ShopGems);
    // Added before the first UpdateState, so that the first face is reported as well. A change
    // from Free to a video is not reported as an offer.
    onStateChange.Add(this, [this](State state, bool wasFree) {
        if (!wasFree && (state == State::Video || state == State::VIP)) ScreenRewardTrackOffer();
    });
}

void ShopButtonStateController::OnEnabled()
{
    for (Event<>* change : GetChanges()) change->Add(this, &ShopButtonStateController::UpdateState);
    UpdateState();
}

void ShopButtonStateController::OnDisabled()
{
    // Without a group nothing was subscribed, and GetChanges would dereference the null pointer.
    if (!_groupInstance) return;
    for (Event<>* change : GetChanges()) change->Remove(this, &ShopButtonStateController::UpdateState);
}

// Subscribing and unsubscribing both go through this list, so an event added here is handled in
// both places.
std::array<Event<>*, 3> ShopButtonStateController::GetChanges() const
{
    return {&_groupInstance->OnChangeState, &IAPHandler::onVipEnabled, &IAPHandler::onVipDisabled};
}

// ---- Faces

void ShopButtonStateController::UpdateState() { SetState(FindState()); }

ShopButtonStateController::State ShopButtonStateController::FindState() const
{
    // The order of the tests matters: a button without videos is for buying whatever the group
    // says, and a free use goes before videos and VIP uses.
    if (!_useVideo) return State::Buy;
    if (_groupInstance->IsFree()) return State::Free;
    if (UsesLeft() > 0) return IAPHandler::HasVIP() ? State::VIP : State::Video;
    // With no uses left, the button may still offer a video if the group has a further phase for
    // VIPs and not everything is watched.
    return _groupInstance->HasVipVideoPhase() && !_groupInstance->IsAllWatched() ? State::Video : State::Disabled;
}

void ShopButtonStateController::SetState(State state)
{
    ShowFace(_states, int(state));
    for (const Ref<Text>& text : _videoCountText) text->SetText(std::to_string(_groupInstance->GetRemainingCount()));
    // The exchange stores the new state before the listeners run and hands them whether the old
    // one was Free. They are called on each update, even if the state stays the same.
    onStateChange(state, std::exchange(_state, state) == State::Free);
}

// ---- Taking

void ShopButtonStateController::WatchVideoAD()
{
    if (_state == State::VIP) return WatchFree();
    // The group is asked again, because the state dates from the last update.
    if (_state != State::Video || _groupInstance->IsAllWatched()) return;
    // The ad ends later, when the button may be gone; the Ref lets the callback notice that and do
    // nothing.
    const auto onEnd = [button = Ref(this)](bool result) {
        if (button) button->CountVideo(result);
    };
    AdvertisingAdapter::ShowRewardedAd(onEnd, _adPlacement);
}

void ShopButtonStateController::WatchFree() { CountVideo(true); }

/// Counts first: the reward saves the game, and a save without the count would give it again.
void ShopButtonStateController::CountVideo(bool result)
{
    if (result) {
        TouchRouter::IgnoreSecondTap(); // a VIP has several uses at the same place
        CountUse();
        OnWatch();
    }
    // Also runs after a failed video, which changes no count and gives no reward.
    UpdateState();
}

// ---- Reports

void ShopButtonStateController::ScreenRewardTrackOffer()
{
    // A VIP takes the goods without an ad, so the offer is reported as a custom event and not
    // through the advertising adapter.
    if (IAPHandler::HasVIP())
        CustomEventsService::ScreenCustomTrackRewardOffer("get_resource", AdvertisingTags::Rewarded_Get_Gems);
    else
        AdvertisingAdapter::TrackRewardedOffer(AdvertisingTags::Rewarded_Get_Gems);
}

void ShopButtonStateController::UseRewardTrackOffer()
{
    CustomEventsService::UseCustomTrackRewardOffer(
        "get_resource", {AdvertisingTags::Rewarded_Get_Gems, IAPHandler::HasVIP() ? "vip" : "none", 1, UsesLeft()});
}

// ---- The badge

DESCRIBE(ShopNotification) { FIELDS(_notification); }

void ShopNotification::OnFirstFrame()
{
    // Must come before UpdateState, which uses the group without a check.
    _groupInstance = VideoCountGroupService::FindGroup(VideoCountGroupService::GroupType::ShopGems);
    UpdateState();
}

void ShopNotification::UpdateState() { _notification->SetActive(_groupInstance->IsReady()); }
