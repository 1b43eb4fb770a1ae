#pragma once
#include "engine/object/Component.hpp"

/// Shows an interstitial when the player has done nothing for a while, unless a popup is open.
class AfkInterstitialTrigger final : public Component {
public:
    DESCRIBED(AfkInterstitialTrigger);
    // Signals that `PopupAfkInterstitialTimerResetter` sends to the whole game
    static constexpr const char* OpenPopup = "OpenPopup";
    static constexpr const char* ClosePopup = "ClosePopup";

    void ResetTimer();
    void SetDebugTimer(bool isDebug); ///< true: the ad comes after a short time, for developers

protected:
    void OnWake() override { SetDebugTimer(false); }
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void OnIapPopupOpen();
    void OnIapPopupClose();
    void OnInternstitialClose() { ResetTimer(); }

    int _timeToTriggerAdInSec = 0; ///< below 1 = never
    float _timer = 0;
    int _openedPopups = 0;
    bool _isInterstitialTriggered = false;
};

/// Stands on a popup. While the popup is open, the player does not count as idle.
class PopupAfkInterstitialTimerResetter final : public Component {
public:
    DESCRIBED(PopupAfkInterstitialTimerResetter);

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};
