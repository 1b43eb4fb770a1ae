#pragma once
#include "sdk/MoravixLanguage.hpp"
#include <functional>
#include <optional>

/// What the publisher's services offer the game: remote settings, texts, ads and analytics. They answer without network
/// and without consent, too, and always on the game's own thread.
class MoravixSdk : public Object {
public:
    static MoravixSdk& Get();

    bool isInitialized = true; ///< keep it false until the settings are there, or the backend stays off in that run
    virtual void ReportApplicationLoaded() = 0;

    // Remote game configuration
    /// The JSON text of a balance table. An empty text = not loaded yet; none = no such table.
    virtual std::optional<std::string> GetConfigText(const std::string& field) const = 0;
    virtual int GetConfigInt(const std::string& field, int fallback = 0) const = 0;
    virtual float GetConfigFloat(const std::string& field, float fallback = 0) const = 0;
    virtual std::string GetConfigString(const std::string& field) const = 0; ///< empty when there is no such setting

    // Ads. `place` names the moment at which they are shown, such as "ad_interstitial_craft".
    virtual bool IsInterstitialAvailable(const std::string& place) const = 0;
    virtual bool IsRewardedAvailable(const std::string& place) const = 0;
    /// Only asks for an ad, some 340 times in the story: how many are shown is up to the publisher. Calls `onClose`
    /// once the ad is closed or has failed. False when no ad is shown; then `onClose` is not called.
    virtual bool ShowInterstitial(const std::string& place, std::function<void()> onClose) = 0;
    /// Like `ShowInterstitial`, but tells whether the video was watched up to its reward.
    virtual bool ShowRewarded(const std::string& place, std::function<void(bool)> onClose) = 0;
    virtual void ShowBanner() = 0;
    virtual void HideBanner() = 0;
    virtual void TrackRewardedOffer(const std::string& place, const std::string& extra) = 0;
    /// Whether the player has paid for fewer ads; what that means is up to the publisher. Tells what the ads know now:
    /// the game sets it again where they have forgotten it.
    virtual bool IsPremium() const = 0;
    virtual void SetPremium(bool isPremium) = 0;

    // Analytics. Reports must not throw: that would stop the story, or half of a purchase.
    virtual void TrackEvent(const std::string& name, std::vector<std::int64_t> numbers = {},
                            std::vector<std::string> texts = {}) = 0;
    virtual void TrackLevelStarted(const std::string& tag, int level, int score, const std::string& extra) = 0;
    virtual void TrackLevelCompleted(const std::string& tag, int level, int score, const std::string& extra) = 0;
    // For side quests, which have level numbers of their own
    virtual void TrackExtraLevelStarted(const std::string& tag, int level, const std::string& extra) = 0;
    virtual void TrackExtraLevelCompleted(const std::string& tag, int level, int score, const std::string& extra) = 0;
    enum class Currency { Soft, Hard };
    enum class Flow { Income, Outcome };
    /// `total`: despite the name, what the player had before the change.
    virtual void TrackCurrency(Currency currency, Flow flow, int amount, int total, const std::string& place) = 0;
    virtual void TrackItem(const std::string& item, Flow flow, int owned, const std::string& customData,
                           const std::string& source) = 0;
    virtual void TrackOfferPurchase(const std::string& offerName, const std::string& productId) = 0;

    // Texts
    /// The text in the current language; the key itself when there is no translation. May throw.
    virtual std::string GetLocalizedString(const std::string& key) const = 0;
    virtual MoravixLanguage GetLanguage() const = 0;
    virtual void SetLanguage(MoravixLanguage language) = 0;

    // The app
    virtual std::string GetBuildVersion() const = 0;
    virtual std::string GetPrivacyPolicyAddress() const = 0;
    /// Whether the publisher must ask for the player's consent. If so, the player can withdraw it. None = not known
    /// yet.
    virtual std::optional<bool> NeedsConsent() const = 0;
    virtual void WithdrawConsent() = 0;
    virtual void OpenSupport(const std::string& parameter) = 0; ///< opens the publisher's support page
    virtual void ShowRateUs() = 0;                              ///< asks for a rating in the publisher's own window
    virtual void ShowPlatformRateUs() = 0; ///< asks for a rating in the window of the phone's system
    virtual void RateApp(int stars) = 0;
};
