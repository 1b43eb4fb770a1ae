/*
 * Counts the seconds in which the player touches nothing and the screen is free, and asks for an
 * interstitial when they reach the limit. Popups with the second component report through two
 * global signals that they open and close, and the trigger keeps a count of them. Either signal,
 * or the end of the ad, starts the wait from 0 again.
 */
#include "shop/videos/AfkInterstitialTrigger.hpp"
#include "config/ads/AdvertisingAdapter.hpp"
#include "config/ads/AdvertisingTags.hpp"
#include "engine/input/Input.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/services/EventBus.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "sdk/MoravixSdk.hpp"

DESCRIBE(AfkInterstitialTrigger) { OPERATIONS(ResetTimer, SetDebugTimer); }
DESCRIBE(PopupAfkInterstitialTimerResetter) {}

void AfkInterstitialTrigger::OnEnabled()
{
    EventBus::SignalSubscribeExternal(OpenPopup, this, &AfkInterstitialTrigger::OnIapPopupOpen);
    EventBus::SignalSubscribeExternal(ClosePopup, this, &AfkInterstitialTrigger::OnIapPopupClose);
}

void AfkInterstitialTrigger::OnDisabled()
{
    EventBus::SignalUnsubscribeExternal(OpenPopup, this, &AfkInterstitialTrigger::OnIapPopupOpen);
    EventBus::SignalUnsubscribeExternal(ClosePopup, this, &AfkInterstitialTrigger::OnIapPopupClose);
}

void AfkInterstitialTrigger::OnFrame()
{
    // The flag stops the count while an ad is on, so one idle spell asks for one ad.
    if (_timeToTriggerAdInSec < 1 || _openedPopups > 0 || _isInterstitialTriggered) return;
    const bool isTouched = !Input::Touches().empty(); // also by keys that walk
    if (isTouched || !PopupQueueElement::IsScreenFree()) return ResetTimer();
    _timer += Time::Delta();
    if (_timer < float(_timeToTriggerAdInSec)) return;

    // Must be set before the call: if the callback ran at once, setting it afterwards would undo
    // `ResetTimer` and block the next ads.
    _isInterstitialTriggered = true;
    Log::Info("Show interstital by afk timer");
    AdvertisingAdapter::ShowInterstitialAd(AdvertisingTags::Interstitial_AFK, [trigger = Ref(this)] {
        if (trigger) trigger->OnInternstitialClose();
    });
}

void AfkInterstitialTrigger::ResetTimer()
{
    _isInterstitialTriggered = false;
    _timer = 0;
}

void AfkInterstitialTrigger::SetDebugTimer(bool isDebug)
{
    constexpr int debugLimit = 20;
    _timeToTriggerAdInSec = isDebug ? debugLimit : MoravixSdk::Get().GetConfigInt("inter_afk_timer_value");
    ResetTimer();
}

void AfkInterstitialTrigger::OnIapPopupOpen()
{
    ResetTimer();
    ++_openedPopups;
}

void AfkInterstitialTrigger::OnIapPopupClose()
{
    ResetTimer();
    // A trigger enabled while a popup is open gets only the close signal. Without the lower bound
    // the count would be -1, the next popup would raise it to 0, and the timer would run behind
    // that popup.
    _openedPopups = std::max(0, _openedPopups - 1);
}

void PopupAfkInterstitialTimerResetter::OnEnabled()
{
    EventBus::SignalInvokeExternal(AfkInterstitialTrigger::OpenPopup);
}
void PopupAfkInterstitialTimerResetter::OnDisabled()
{
    EventBus::SignalInvokeExternal(AfkInterstitialTrigger::ClosePopup);
}
