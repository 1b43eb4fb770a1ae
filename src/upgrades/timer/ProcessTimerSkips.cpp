/*
 * Takes time off the countdown for a video, as a VIP, for gems or for nothing. SkipTimer fixes the
 * size of the skip before a video starts; TakeOff applies it, after a video only if OnVideoEnded
 * finds that it counts. Free and gem skips go straight to the end through SkipForFree. Skips also
 * clear _isSendTrackRewardOffer, so that a later start can report its offer again.
 */
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/tables/CellText.hpp"
#include "engine/platform/Log.hpp"
#include "sdk/MoravixSdk.hpp"
#include "upgrades/IShop.hpp"
#include "upgrades/timer/ISkipForGems.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/SkipTimeFullSwitch.hpp"
#include "upgrades/timer/UpgradeRecipeTimerConfig.hpp"

static constexpr int skipWholeTimer = -1;

static CustomEventsService::CurrencyType GetUsualSkipCurrency()
{
    using enum CustomEventsService::CurrencyType;
    return IShop::Get().HasVIP() ? Vip : Video;
}

// ---- How much a skip takes

float ProcessTimer::GetSkipSize(bool RV) const
{
    if (!_upgradeRecipeTimerConfig) return float(_rewardTimerSkip);
    return RV ? _upgradeRecipeTimerConfig->CalculateTimer() : _upgradeRecipeTimerConfig->CalculateTimerVIP();
}

bool ProcessTimer::IsSkipLargerTimer(float allTime) const
{
    // -1 needs its own test, as no time that is left would be at or below it. With a size of 600,
    // 600 s give true and 601 s give false.
    const float size = GetSkipSize(true);
    return size == skipWholeTimer || allTime <= size;
}

void ProcessTimer::UpdateSkipButtons()
{
    if (!_skipButtonGroup) return;
    // Also those that are off: the timer may run on a closed panel.
    for (auto* look : _skipButtonGroup->GetComponentsInChildren<SkipTimeFullSwitch>(SceneObject::Search::All))
        look->SetFullTimeSkip(IsEnoughToSkipFullTime());
}

// ---- Skipping

void ProcessTimer::Skip()
{
    _isSendTrackRewardOffer = false;
    if (_disableAD || IsAdPlacementEmpty) return SkipForFree();
    if (!AdPlacementKey.empty()) return SkipTimer(true);
    Log::Error("timer ad placement = empty!", this);
    SkipForFree();
}

void ProcessTimer::SkipTimer(bool RV)
{
    _isSendTrackRewardOffer = false;
    // The clamp keeps the conversion within the range of int, beyond which it would be undefined.
    // -1 passes unchanged, and 90.7 becomes 90.
    const int seconds = int(std::clamp(GetSkipSize(RV), -1.f, 2e9f));
    RewardTrackOffer(CustomEventsService::RewardType::Use, GetUsualSkipCurrency());
    if (_isFreeSkip) return SkipForFree();
    if (!RV) return TakeOff(seconds);
    const auto onEnded = [self = Ref(this), seconds](bool success) {
        if (self) self->OnVideoEnded(success, seconds);
    };
    AdvertisingAdapter::ShowRewardedAd(onEnded, AdPlacementKey);
}

void ProcessTimer::OnVideoEnded(bool isWatched, int seconds)
{
    const bool success = isWatched && !_cancelAd;
    if (success) {
        if (seconds != skipWholeTimer) {
            Log::Info("Skip reward ended:" + CellText::Write(success) + "_" + CellText::Write(_cancelAd));
            Log::Info("Skip reward time: " + CellText::Write(RemainingTimeFloat()) + "_" + CellText::Write(seconds));
        }
        TakeOff(seconds);
    } else {
        Log::Info("ad error " + AdPlacementKey);
    }
    onSkipTimerRV(success);
}

// With 100 s left, a skip of 30 replays the timer with 70, and a skip of 120 with -20, which ends
// it. The event then still reports 120, the size of the skip and not the time that was really
// left.
void ProcessTimer::TakeOff(int seconds)
{
    // A replay, since the timer may have ended and been collected during the video.
    ReplayTimer(seconds == skipWholeTimer ? 0 : RemainingTimeFloat() - float(seconds), _allTime);
    onSkipTimer(float(seconds));
}

void ProcessTimer::SkipForFree()
{
    // Cleared before OnComplete raises its events, so that a free skip which a listener grants
    // there is not lost.
    _isFreeSkip = false;
    OnComplete(true);
}

void ProcessTimer::FullSkipGems(int gemsConsumed)
{
    SkipForFree();
    // Set after SkipForFree, so listeners to the end of the countdown still read 0 here; only
    // those of onSkipTimer see the price.
    GemsConsumedForSkip = gemsConsumed;
    onSkipTimer(skipWholeTimer);
    GemsConsumedForSkip = 0;
}

// ---- Reports

void ProcessTimer::TrackOfferAtStart(bool isLoad, bool isReplay)
{
    using Events = CustomEventsService;
    // With this setting, the offer is reported at each call, also after loading, and the flag
    // below is neither asked nor set.
    if (MoravixSdk::Get().GetConfigInt("disable_IAP") == 1)
        return RewardTrackOffer(Events::RewardType::Screen, Events::CurrencyType::Video);
    if (!_trackOfferOnStartCraft || _isSendTrackRewardOffer || isLoad) return;
    _isSendTrackRewardOffer = true;
    RewardTrackOffer(Events::RewardType::Screen, GetUsualSkipCurrency());
    if (!isReplay && _gemsButtonController) _gemsButtonController->SetNeedTrackRewardOffer();
}

void ProcessTimer::RewardTrackOffer(CustomEventsService::RewardType rewardType,
                                    CustomEventsService::CurrencyType currencyType)
{
    using Events = CustomEventsService;
    constexpr const char* reward = "skip_time";
    if (rewardType == Events::RewardType::Use) {
        const char* const currency = currencyType == Events::CurrencyType::Vip ? "vip" : "none";
        Events::UseCustomTrackRewardOffer(reward, {AdPlacementKey, currency, 1, IShop::Get().SkipVideosLeft()});
    } else if (currencyType != Events::CurrencyType::Video) {
        Events::ScreenCustomTrackRewardOffer(reward, AdPlacementKey);
    } else if (!IsAdPlacementEmpty) {
        AdvertisingAdapter::TrackRewardedOffer(AdPlacementKey);
    }
}
