#pragma once
#include "ui/UIElement.hpp"

class Button;

/// Asks the player for one to five stars: after some time of play, when nothing else holds the screen, and only until
/// he has given any or closed it three times.
class UIRateUs final : public UIElement {
public:
    DESCRIBED(UIRateUs);

    /// Called once in each scene; the time runs on from one scene to the next.
    void InitializeRateUs();
    /// Shortens that time to so many seconds. Does nothing once it is over.
    void AskWithin(float seconds);
    void Show() override;
    void Hide() override; ///< counts as an answer

    void SetStar(int index); ///< 1 to 5
    void RateUs();           ///< opens the game's page in the store
    bool RateUsAvaialble() const { return totalCount < mostAttempts; }
    void CountAttempt();
    static bool ShowIOSRateUs(); ///< the phone's own prompt
    static float PopupDelay();   ///< seconds

private:
    static constexpr int mostAttempts = 3;
    struct Countdown;
    void RunCountdown(Countdown& countdown);
    void Save() const;

    Ref<Button> rateUsButton;
    std::vector<Ref<Element>> stars; ///< the filled ones
    std::string _storeAddress;

    Tween _countdown;
    int daysPassed = 0;
    std::string timestamp; ///< when a day was counted last
    int rating = 0;        ///< 0 = none yet
    int totalCount = 0;    ///< how often it was closed
};
