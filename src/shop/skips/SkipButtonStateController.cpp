/*
 * Ties the skip button to one timer and to a group of counted skips. `InitOrUpdate` sets both, and
 * a press arrives at `WatchVideoAD`. A video is counted when the timer reports its result through
 * `onSkipTimerRV`; a VIP's skip is counted at once. Both ways end in `UpdateState`, which picks
 * the look and shows the uses.
 */
#include "shop/skips/SkipButtonStateController.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/canvas/Text.hpp"
#include "shop/store/IAPHandler.hpp"
#include "sounds/UISounds.hpp"
#include "ui/widgets/ButtonAccessController.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

DESCRIBE(SkipButtonStateController)
{
    FIELDS(_states, _accessController, _counterPanel, _counterText, _timeText, _skipTextVideo, _skipTextVip,
           _timeTextVideo, _timeTextVip, _captionHeight, _loneCaptionHeight, OnWatch, OnWatchVIP);
    OPERATIONS(WatchVideoAD, SetFullTimeSkip);
}

void SkipButtonStateController::OnWake()
{
    IAPHandler::onVipEnabled.Add(this, &SkipButtonStateController::UpdateState);
    IAPHandler::onVipDisabled.Add(this, &SkipButtonStateController::UpdateState);
}

void SkipButtonStateController::InitOrUpdate(GroupType type, ProcessTimer& timer)
{
    // A free skip takes none of his few uses.
    _groupInstance = timer.IsAdPlacementEmpty ? nullptr : VideoCountGroupService::FindGroup(type);
    _timer = &timer;
    UpdateState();
}

/// Looks in each frame, since other buttons count in the same group, and the group's timer runs out.
void SkipButtonStateController::OnFrame()
{
    ShowTimeLeft();
    // The button keeps its look while a video plays; the first frame afterwards compares again.
    if (!HasCounter() || AdvertisingAdapter::isADPlaying()) return;
    if (_activeState != IsUsable() || _watchedCount != _groupInstance->WatchedCount) UpdateState();
}

void SkipButtonStateController::UpdateState()
{
    _state = GetCurrentState();
    ShowFace(_states, int(_state));
    if (!HasCounter()) return ShowWithoutCounter();
    _watchedCount = _groupInstance->WatchedCount;
    ShowUses(IsUsable());
    if (IsLive()) UISounds::Instance().PlayClaimSound();
}

void SkipButtonStateController::SetFullTimeSkip(bool state)
{
    // `UISkipTimePopup` calls this on each timer update, so an unchanged state must cost nothing.
    // The first call with false also changes nothing, and the scene's own layout stays.
    if (state == std::exchange(_fullTimeSkip, state)) return;
    const Vector2 position{_skipTextVideo->GetAnchoredPosition().x, state ? _loneCaptionHeight : _captionHeight};
    for (const auto& caption : {_skipTextVideo, _skipTextVip}) caption->SetAnchoredPosition(position);
    for (const auto& amount : {_timeTextVideo, _timeTextVip}) amount->Owner().SetActive(!state);
}

void SkipButtonStateController::WatchVideoAD()
{
    // Without a counter, `_activeState` does not block the press.
    if (!_activeState && HasCounter()) return;
    ShowBusy();
    if (_state == Counter_State::VIP) {
        CountVideo(true);
        return OnWatchVIP();
    }
    // Removing first keeps repeated presses from leaving two subscriptions, which would count one
    // video twice. Both steps precede `OnWatch`, because the skip bound to it may report its
    // result at once.
    _timer->onSkipTimerRV.Remove(this, &SkipButtonStateController::CountVideo);
    _timer->onSkipTimerRV.Add(this, &SkipButtonStateController::CountVideo);
    OnWatch();
}

void SkipButtonStateController::CountVideo(bool result)
{
    if (result) CountUse();
    UpdateState();
    // Unsubscribes after a failed video too; the next press subscribes again.
    if (_timer) _timer->onSkipTimerRV.Remove(this, &SkipButtonStateController::CountVideo);
}
