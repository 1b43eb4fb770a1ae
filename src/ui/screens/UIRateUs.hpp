#pragma once
#include "ui/UIElement.hpp"

class Button;

/// Asks the player for one to five stars, after some time of play and when nothing else holds the screen. Never asks
/// again once he has given stars, or has closed the window three times.
class UIRateUs final : public UIElement {
public:
    DESCRIBED(UIRateUs);

    /// To be called once in each scene. The countdown to the question continues from one scene to the next.
    void InitializeRateUs();
    /// Shortens the time until the question to `seconds`. Does nothing if less time is left.
    void AskWithin(float seconds);
    void Show() override;
    void Hide() override; ///< also reports the chosen stars to analytics, 0 = none

    void SetStar(int index); ///< the number of stars, 0 to 5
    void RateUs();           ///< opens the game's page in the store
    bool RateUsAvaialble() const { return totalCount < mostAttempts; }
    void CountAttempt();
    static bool ShowIOSRateUs(); ///< asks with the phone's own window instead
    static float PopupDelay();   ///< seconds

private:
    static constexpr int mostAttempts = 3;
    struct Countdown;
    void RunCountdown(Countdown& countdown);
    void Save() const;

    Ref<Button> rateUsButton;
    std::vector<Ref<Element>> stars; ///< the filled stars; as many are shown as he has chosen
    std::string _storeAddress;

    Tween _countdown;
    int daysPassed = 0;
    std::string timestamp; ///< when a day has passed since this moment, `daysPassed` grows by one
    int rating = 0;        ///< 0 = none yet
    int totalCount = 0;    ///< how often he has closed the window; giving stars sets it to `mostAttempts`
};
