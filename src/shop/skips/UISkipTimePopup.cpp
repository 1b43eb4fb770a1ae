/*
 * Follows one timer while the popup is open. `Init` stores the timer and sets the pictures;
 * `Show(type)` must come after it, as it sets up the skip button and subscribes to that timer.
 * Each update then refreshes the time, the bar, the gem price and the caption. `Hide`, which the
 * end of the timer also calls, unsubscribes.
 */
#include "shop/skips/UISkipTimePopup.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "shop/gems/GemsButtonController.hpp"
#include "shop/gems/GemsCurrencyConfig.hpp"
#include "shop/skips/SkipButtonStateController.hpp"
#include "shop/window/OfferMood.hpp"
#include "sounds/UISounds.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

DESCRIBE(UISkipTimePopup)
{
    FIELDS(_icon, _progressBarSprites, _gemsCurrencyConfig, _timeText, _slider, _sliderBar, _resCountText,
           _resCountPanel, _skipTimeButton, _gemsButton);
    OPERATIONS(Skip, SkipVIP, FullSkipGems);
}

void UISkipTimePopup::Init(ProcessTimer& timer, const Ref<Sprite>& icon, ProgressBarColor color, int count)
{
    // Must come before `_timer` is replaced: afterwards the old timer could not be reached, and
    // its updates would still move this popup's bar.
    StopFollowing();
    _timer = &timer;
    _icon->SetSprite(icon);
    // The colour is the index: Green takes sprite 0, Blue sprite 1. A shorter list makes `at`
    // throw.
    _sliderBar->SetSprite(_progressBarSprites.at(int(color)));
    _resCountPanel->SetActive(count != -1);
    _resCountText->SetText(std::to_string(count));
}

void UISkipTimePopup::Show(VideoCountGroupService::GroupType type)
{
    Show();
    _skipTimeButton->InitOrUpdate(type, *_timer);
    _timer->OnUpdateTimer.Add(this, &UISkipTimePopup::OnUpdateTime);
    _timer->onEndTimer.Add(this, &UISkipTimePopup::Hide);
    _gemsButton->SetNeedTrackRewardOffer();
    // Or the first frame would show the previous price.
    OnUpdateTime(_timer->RemainingTimeFloat(), _timer->SliderValue());
    OfferNextSkip();
    OfferMood::LiftCounters(true);
}

void UISkipTimePopup::Hide()
{
    UIElement::Hide();
    // Does nothing if no timer was ever set, so hiding needs no earlier `Init`.
    StopFollowing();
    OfferMood::LiftCounters(false);
}

void UISkipTimePopup::StopFollowing()
{
    if (!_timer) return;
    _timer->OnUpdateTimer.Remove(this, &UISkipTimePopup::OnUpdateTime);
    _timer->onEndTimer.Remove(this, &UISkipTimePopup::Hide);
}

void UISkipTimePopup::OnUpdateTime(float time, float normalizedTime)
{
    _timeText->SetText(ProcessTimer::FormatTime(time));
    _slider->SetValue(normalizedTime);
    _gemsButton->UpdateData(_gemsCurrencyConfig->GetRubyPricePerSkipSeconds(time), _timer->AdPlacementKey);
    // Asked on each update, because a skip that is too short now may be enough later, when less
    // time remains.
    _skipTimeButton->SetFullTimeSkip(_timer->IsEnoughToSkipFullTime());
}

// ---- Skipping

void UISkipTimePopup::Skip()
{
    _timer->Skip();
    // The sound means that another skip can be claimed. If this one ended the timer, no time
    // remains, so nothing is reported or played.
    if (OfferNextSkip()) UISounds::Instance().PlayClaimSound();
}

void UISkipTimePopup::SkipVIP()
{
    _timer->SkipVIP();
    OfferNextSkip();
}

void UISkipTimePopup::FullSkipGems(int gemsConsumed) { _timer->FullSkipGems(gemsConsumed); }

bool UISkipTimePopup::OfferNextSkip() const
{
    if (!_timer || _timer->RemainingTimeFloat() <= 0 || !_skipTimeButton->IsButtonInteractable()) return false;
    using enum CustomEventsService::CurrencyType;
    // The offer is reported by the button's current look, so `UpdateState` must have run before.
    const bool isVideo = _skipTimeButton->GetState() == SkipButtonStateController::Counter_State::Video;
    _timer->RewardTrackOffer(CustomEventsService::RewardType::Screen, isVideo ? Video : Vip);
    return true;
}
