#pragma once
#include <functional>
#include <string>

/// Shows ads. `place` names the moment, see `AdvertisingTags`.
class IAdvertising {
public:
    virtual ~IAdvertising() = default;
    /// Calls `onHide` once the ad is closed. When no ad can be shown, calls it at once and returns false.
    virtual bool ShowInterstitial(const std::string& place, std::function<void()> onHide) = 0;
    /// Like `ShowInterstitial`, but `onReward` is told whether the reward was earned.
    virtual bool ShowRewarded(const std::string& place, std::function<void(bool)> onReward) = 0;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
    virtual void ShowRateUs() = 0;
    virtual bool IsADPlaying() const = 0; ///< whether an ad covers the screen now
    virtual bool IsInterstitialAvailable(const std::string& place) const = 0;
    virtual bool IsRewardedAvailable(const std::string& place) const = 0;
    virtual void TrackRewardedOffer(const std::string& place) = 0;
};
