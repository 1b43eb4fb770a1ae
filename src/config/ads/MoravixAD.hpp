/*
 * Puts the publisher's ads behind `IAdvertising`, as a component that `AdvertisingAdapter` finds
 * on its own object by that interface.
 */
#pragma once
#include "config/ads/ADSettings.hpp"
#include "config/ads/IAdvertising.hpp"
#include "engine/object/Component.hpp"

/// Shows the ads of the publisher, one at a time.
class MoravixAD final : public Component, public IAdvertising {
public:
    DESCRIBED(MoravixAD);
    bool ShowInterstitial(const std::string& place, std::function<void()> onHide) override;
    bool ShowRewarded(const std::string& place, std::function<void(bool)> onReward) override;
    void ShowBanner() override;
    void HideBanner() override;
    void ShowRateUs() override;
    bool IsADPlaying() const override { return adPlaying; }
    bool IsInterstitialAvailable(const std::string& place) const override;
    bool IsRewardedAvailable(const std::string& place) const override;
    void TrackRewardedOffer(const std::string& place) override;

private:
    using OnEnd = std::function<void(bool)>;
    // Its body is in the .cpp file, so this template can be used only there.
    template <class Start> bool Show(bool isAvailable, const std::string& text, const OnEnd& onEnd, Start start);

    Ref<ADSettings> _settings;
    // True from just before the SDK is asked until the callback has run; `Show` refuses other
    // requests meanwhile.
    bool adPlaying = false;
};
