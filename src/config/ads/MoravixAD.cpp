/*
 * Asks the publisher's SDK for ads and lets only one be open at a time. Both kinds of ad go
 * through `Show`, which keeps `adPlaying` set from the request until the close. Banners, the
 * rating request and tracking go straight to the SDK.
 */
#include "config/ads/MoravixAD.hpp"
#include "engine/object/Guard.hpp"
#include "sdk/MoravixSdk.hpp"

DESCRIBE(MoravixAD) { FIELDS(_settings); }

/// `start(onClose)`: whether the publisher shows it. Whoever asked is called back once, whatever happens.
template <class Start> bool MoravixAD::Show(bool isAvailable, const std::string& text, const OnEnd& onEnd, Start start)
{
    if (isAvailable && !adPlaying) {
        if (_settings->enabledLogs) Log::Info(text);
        // Set before `start`: if it were set afterwards, a close reported during that call would
        // be overwritten, and later ads would be refused.
        adPlaying = true;
        const auto onClose = [self = Ref(this), onEnd](bool isEarned) {
            if (!self) return;
            Guard(*self, [&] { onEnd(isEarned); });
            // Cleared after the callback, so an ad that the callback itself asks for is refused.
            self->adPlaying = false;
        };
        if (start(onClose)) return true;
        adPlaying = false;
    }
    // Reached when no ad is available, one is already open or the publisher declines. The caller
    // hears false before `Show` returns.
    onEnd(false);
    return false;
}

bool MoravixAD::ShowInterstitial(const std::string& place, std::function<void()> onHide)
{
    const auto onEnd = [onHide = std::move(onHide)](bool) {
        if (onHide) onHide();
    };
    return Show(IsInterstitialAvailable(place), "show inter:" + place, onEnd, [&place](const OnEnd& onClose) {
        // An interstitial earns nothing and its `onEnd` ignores the value; true only fits the
        // signature of `OnEnd`.
        return MoravixSdk::Get().ShowInterstitial(place, [onClose] { onClose(true); });
    });
}

bool MoravixAD::ShowRewarded(const std::string& place, std::function<void(bool)> onReward)
{
    const auto onEnd = [onReward = std::move(onReward)](bool isEarned) {
        if (onReward) onReward(isEarned);
    };
    return Show(IsRewardedAvailable(place), "show reward: " + place, onEnd,
                [&place](const OnEnd& onClose) { return MoravixSdk::Get().ShowRewarded(place, onClose); });
}

void MoravixAD::ShowBanner() { MoravixSdk::Get().ShowBanner(); }
void MoravixAD::HideBanner() { MoravixSdk::Get().HideBanner(); }
void MoravixAD::ShowRateUs() { MoravixSdk::Get().ShowRateUs(); }

bool MoravixAD::IsInterstitialAvailable(const std::string& place) const
{
    return MoravixSdk::Get().IsInterstitialAvailable(place);
}

bool MoravixAD::IsRewardedAvailable(const std::string& place) const
{
    return MoravixSdk::Get().IsRewardedAvailable(place);
}

void MoravixAD::TrackRewardedOffer(const std::string& place) { MoravixSdk::Get().TrackRewardedOffer(place, ""); }
