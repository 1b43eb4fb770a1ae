#pragma once
#include "config/ads/ADSettings.hpp"
#include "config/ads/IAdvertising.hpp"
#include "engine/object/Component.hpp"

/// The game shows all ads through this class. While ads are switched off, or without an `IAdvertising` on the object,
/// it calls the callbacks at once, as if the ad had been watched.
class AdvertisingAdapter final : public Component {
public:
    DESCRIBED(AdvertisingAdapter);

    static void ShowInterstitialAd(const std::string& place, std::function<void()> onHideCallback = {});
    /// `callback` is told whether the reward was earned.
    static void ShowRewardedAd(std::function<void(bool)> callback, const std::string& place);
    static void ShowBanner();
    static void HideBanner();
    static void ShowRateUs();
    /// Reports that an offer to watch an ad was put on the screen.
    static void TrackRewardedOffer(const std::string& place);
    static bool isADPlaying();

    // How many ads have begun since the game started. An ad is already counted when `OnShowInterstitial` or
    // `OnShowRewarded` is raised.
    static int& ShowedInterstitialsSessionCount();
    static int& ShowedRewardsSessionCount();
    static inline Event<> OnShowInterstitial, OnShowRewarded;

protected:
    void OnWake() override;

private:
    struct Session;
    static Session& GetSession();
    static IAdvertising* Usable(); ///< none when ads are switched off, or nothing can show them
    static void CountInterstitial();
    static void CountRewarded();

    Ref<ADSettings> settings;
};
