#pragma once
#include "engine/data/Dictionary.hpp"
#include "engine/data/Json.hpp"
#include "sdk/MoravixSdk.hpp"
#include <fstream>
#include <set>

/// Stands in for the publisher's services on a device without them. Settings come from "content/remote.json", tables
/// from "content/tables/", translations from "content/texts/"; reports go to the file "analytics.log" beside the saves,
/// one JSON list a line.
class LocalSdk final : public MoravixSdk {
public:
    static LocalSdk& Get();
    LocalSdk();
    std::string DebugName() const override { return "LocalSdk"; }

    /// What happens when the game asks for an ad.
    enum class Ads {
        AreWatched, ///< each ad ends at once, and the player gets the reward
        AreSkipped, ///< each ad ends at once, and the player gets no reward
        GoOn,       ///< the ad stays until `EndAd`
        AreMissing, ///< no ad is available
        AreRefused, ///< ads are available, but none is shown
    };
    Ads ads = Ads::AreWatched;
    void EndAd(bool isWatched);
    bool HasBanner() const { return _hasBanner; }
    std::optional<bool> needsConsent = false; ///< false, because no data leaves this computer; none = unknown
    Json config;                              ///< what "content/remote.json" says; a test may change it

    void ReportApplicationLoaded() override;

    std::optional<std::string> GetConfigText(const std::string& field) const override;
    int GetConfigInt(const std::string& field, int fallback) const override;
    float GetConfigFloat(const std::string& field, float fallback) const override;
    std::string GetConfigString(const std::string& field) const override;

    bool IsInterstitialAvailable(const std::string& place) const override;
    bool IsRewardedAvailable(const std::string& place) const override;
    bool ShowInterstitial(const std::string& place, std::function<void()> onClose) override;
    bool ShowRewarded(const std::string& place, std::function<void(bool)> onClose) override;
    void ShowBanner() override { _hasBanner = true; }
    void HideBanner() override { _hasBanner = false; }
    void TrackRewardedOffer(const std::string& place, const std::string& extra) override;
    bool IsPremium() const override;
    void SetPremium(bool isPremium) override;

    void TrackEvent(const std::string& name, std::vector<std::int64_t> numbers,
                    std::vector<std::string> texts) override;
    void TrackLevelStarted(const std::string& tag, int level, int score, const std::string& extra) override;
    void TrackLevelCompleted(const std::string& tag, int level, int score, const std::string& extra) override;
    void TrackExtraLevelStarted(const std::string& tag, int level, const std::string& extra) override;
    void TrackExtraLevelCompleted(const std::string& tag, int level, int score, const std::string& extra) override;
    void TrackCurrency(Currency currency, Flow flow, int amount, int total, const std::string& place) override;
    void TrackItem(const std::string& item, Flow flow, int owned, const std::string& customData,
                   const std::string& source) override;
    void TrackOfferPurchase(const std::string& offerName, const std::string& productId) override;

    std::string GetLocalizedString(const std::string& key) const override;
    MoravixLanguage GetLanguage() const override { return _language; }
    void SetLanguage(MoravixLanguage language) override;

    std::string GetBuildVersion() const override;
    std::string GetPrivacyPolicyAddress() const override;
    std::optional<bool> NeedsConsent() const override { return needsConsent; }
    void WithdrawConsent() override { Report({"withdraw_consent"}); }
    void OpenSupport(const std::string& parameter) override;
    void ShowRateUs() override { Report({"rate_us_prompt"}); }
    void ShowPlatformRateUs() override { Report({"platform_rate_us_prompt"}); }
    void RateApp(int stars) override { Report({"rating", stars}); }

private:
    template <class Value, class As> Value GetSetting(const std::string& field, Value fallback, As as) const;
    bool StartAd(const std::string& place, std::function<void(bool)> onClose);
    void Report(std::vector<Json> line);
    static std::optional<MoravixLanguage> FindSystemLanguage();

    std::ofstream _log;
    MoravixLanguage _language = MoravixLanguage::English;
    Json _texts = Json::Object(); ///< the texts in the current language
    std::function<void(bool)> _onAdEnd;
    bool _hasBanner = false;
    mutable std::set<std::string> _badSettings; ///< settings that the log has reported already
};
