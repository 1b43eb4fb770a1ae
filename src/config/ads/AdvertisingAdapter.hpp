#pragma once
#include "config/ads/ADSettings.hpp"
#include "config/ads/IAdvertising.hpp"
#include "engine/object/Component.hpp"

/// Everything that the game asks of advertising goes through here. As long as there is nobody to show ads, or they are
/// switched off, everybody is answered at once as if he had watched. It stands beside the one who shows them.
class AdvertisingAdapter final : public Component {
public:
    DESCRIBED(AdvertisingAdapter);

    static void ShowInterstitialAd(const std::string& place, std::function<void()> onHideCallback = {});
    /// Tells whether the reward was earned.
    static void ShowRewardedAd(std::function<void(bool)> callback, const std::string& place);
    static void ShowBanner();
    static void HideBanner();
    static void ShowRateUs();
    /// Reports that an offer to watch an ad was put on the screen.
    static void TrackRewardedOffer(const std::string& place);
    static bool isADPlaying();

    // How many ads were begun since the game started. Each is counted before its event.
    static int& ShowedInterstitialsSessionCount();
    static int& ShowedRewardsSessionCount();
    static inline Event<> OnShowInterstitial, OnShowRewarded;

protected:
    void OnWake() override;

private:
    struct Session;
    static Session& GetSession();
    static IAdvertising* Usable(); ///< none when nobody shows ads
    static void CountInterstitial();
    static void CountRewarded();

    Ref<ADSettings> settings;
};
