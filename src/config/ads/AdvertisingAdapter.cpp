/*
 * Passes the game's requests for ads to the `IAdvertising` on the same object, and answers in its
 * place when ads can't be used. The static methods work on one shared `Session`, which the first
 * adapter to wake fills in; until then, requests take the path without ads. An ad that begins, or
 * is skipped on that path, raises a counter and then an event.
 */
#include "config/ads/AdvertisingAdapter.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(AdvertisingAdapter) { FIELDS(settings); }

// `advertising` stays empty when the object has no such component; `Usable` then gives null
// although `instance` is set.
struct AdvertisingAdapter::Session {
    Ref<AdvertisingAdapter> instance;
    Ref<IAdvertising> advertising;
    int interstitials = 0, rewards = 0;
};
AdvertisingAdapter::Session& AdvertisingAdapter::GetSession() { return Engine::Get().Shared<Session>(); }

void AdvertisingAdapter::OnWake()
{
    Session& session = GetSession();
    // Only one adapter may hold the session. A later one removes its own object here, before it
    // changes the session or the settings.
    if (session.instance) return Owner().DestroyNow();
    session.instance = this;
    session.advertising = GetComponent<IAdvertising>();
    // Overrides what the settings held, so ads begin switched on.
    settings->enableAds = true;
    Scenes::Keep(Owner());
}

IAdvertising* AdvertisingAdapter::Usable()
{
    const Session& session = GetSession();
    return session.instance && session.instance->settings->enableAds ? session.advertising.Get() : nullptr;
}

static void LogAdRequest(const ADSettings& settings, const std::string& text)
{
    if (settings.enabledLogs) Log::Info(text);
}

// ---- Ads

void AdvertisingAdapter::ShowRewardedAd(std::function<void(bool)> callback, const std::string& place)
{
    if (IAdvertising* advertising = Usable()) {
        LogAdRequest(*GetSession().instance->settings, "Show Rewarded. Placement ID: " + place);
        // Counts only an ad that begins. Otherwise the `IAdvertising` has called the callback
        // itself, so nothing more is called here.
        if (advertising->ShowRewarded(place, std::move(callback))) CountRewarded();
        return;
    }
    Log::Info("show reward: " + place);
    // Counted before the callback runs, so a callback that reads the counter finds this ad
    // included.
    CountRewarded();
    if (callback) callback(true);
}

void AdvertisingAdapter::ShowInterstitialAd(const std::string& place, std::function<void()> onHideCallback)
{
    if (IAdvertising* advertising = Usable()) {
        LogAdRequest(*GetSession().instance->settings, "Show Inter. Placement ID: " + place);
        if (advertising->ShowInterstitial(place, std::move(onHideCallback))) CountInterstitial();
        return;
    }
    CountInterstitial();
    if (onHideCallback) onHideCallback();
}

void AdvertisingAdapter::CountInterstitial()
{
    ++GetSession().interstitials;
    OnShowInterstitial();
}

void AdvertisingAdapter::CountRewarded()
{
    ++GetSession().rewards;
    OnShowRewarded();
}

// Both counters are returned by reference, so a caller can also set them.
int& AdvertisingAdapter::ShowedInterstitialsSessionCount() { return GetSession().interstitials; }
int& AdvertisingAdapter::ShowedRewardsSessionCount() { return GetSession().rewards; }

void AdvertisingAdapter::ShowBanner()
{
    if (IAdvertising* advertising = Usable()) advertising->ShowBanner();
}

void AdvertisingAdapter::HideBanner()
{
    if (IAdvertising* advertising = Usable()) advertising->HideBanner();
}

// ---- The rest

void AdvertisingAdapter::ShowRateUs()
{
    if (IAdvertising* advertising = Usable()) advertising->ShowRateUs();
}

bool AdvertisingAdapter::isADPlaying()
{
    // Doesn't go through `Usable`: an ad that is still open is reported even after `enableAds` was
    // switched off.
    const Ref<IAdvertising>& advertising = GetSession().advertising;
    return advertising && advertising->IsADPlaying();
}

void AdvertisingAdapter::TrackRewardedOffer(const std::string& place)
{
    if (IAdvertising* advertising = Usable()) {
        if (place.empty()) return Log::Error("ad placement = empty");
        Log::Info("track rewarded offer: " + place);
        return advertising->TrackRewardedOffer(place);
    }
    // Logs each reason why `Usable` gave null. Before an adapter has woken, these are the first
    // two.
    const Session& session = GetSession();
    if (!session.advertising) Log::Warning("advertising = null");
    if (!session.instance) Log::Warning("instance = null");
    if (session.instance && !session.instance->settings->enableAds) Log::Warning("enableAds = false");
}
