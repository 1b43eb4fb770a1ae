/*
 * Decides when to ask the player for stars and keeps count of the answers. `InitializeRateUs()`
 * reads the stored counts and starts or resumes a countdown that the scenes share; at its end
 * `Show()` opens the window, unless the attempts are used up. `SetStar()` holds the choice until
 * `RateUs()` or a plain close reaches `Hide()`, which reports it and counts the attempt. The
 * counts go back to the preferences when the user data is saved.
 */
#include "ui/screens/UIRateUs.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/platform/Browser.hpp"
#include "engine/platform/Log.hpp"
#include "items/inventory/Amount.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "kernel/time/Timestamps.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/MoravixSdk.hpp"

DESCRIBE(UIRateUs)
{
    FIELDS(rateUsButton, stars, _storeAddress);
    OPERATIONS(AskWithin, SetStar, RateUs);
}

// ---- When it comes

/// Shared by all scenes of a run.
struct UIRateUs::Countdown {
    // Tells the first scene of a run, which sets the full delay, from later ones, which go on with
    // what is left.
    bool hasBegun = false;
    float secondsLeft = 0;
};

float UIRateUs::PopupDelay() { return float(MoravixSdk::Get().GetConfigInt("rateus_show_popup_delay")); }

void UIRateUs::InitializeRateUs()
{
    constexpr float day = 86400;
    User::GetData().onDataSaved.Add(this, [this] { Save(); });
    daysPassed = SaveServicePrefs::GetCount("RateUs_DaysPassed");
    timestamp = SaveServicePrefs::GetMoment("RateUs_TimeStamp") ? SaveServicePrefs::GetString("RateUs_TimeStamp") : "";
    Timestamps::Correct(timestamp);
    totalCount = SaveServicePrefs::GetCount("RateUs_Attempts");
    // A long absence counts as one day: after three days away `daysPassed` grows by 1, and the
    // timestamp starts again from now.
    const bool isNextDay = !timestamp.empty() && Timestamps::SecondsPassedFromTimestamp(timestamp) > day;
    if (isNextDay) daysPassed = Amount::Add(daysPassed, 1);
    if (isNextDay || timestamp.empty()) timestamp = Timestamps::GetTimestampString();

    Countdown& countdown = Engine::Get().Shared<Countdown>();
    const bool isFirst = !std::exchange(countdown.hasBegun, true);
    if (isFirst) countdown.secondsLeft = PopupDelay();
    // In a later scene, nothing left means that the countdown has already run out in this run, so
    // it isn't started again.
    if (!isFirst && countdown.secondsLeft <= 0) return;
    RunCountdown(countdown);
}

// Each step of the tween writes the remaining time into the shared `Countdown`, from which the
// next scene resumes. The old tween is killed first, since `AskWithin()` may call this while one
// is running and both would write to the same value.
void UIRateUs::RunCountdown(Countdown& countdown)
{
    constexpr float pause = 1; // seconds until it asks again
    const auto show = [this, &countdown] {
        if (PopupQueueElement::IsScreenUnclaimed()) return Show();
        countdown.secondsLeft = pause; // the window interrupts neither a cutscene nor a window that he uses
        RunCountdown(countdown);
    };
    const auto count = [&countdown](float seconds) { countdown.secondsLeft = seconds; };
    _countdown.Kill();
    _countdown = Tween::Value(*this, countdown.secondsLeft, 0, countdown.secondsLeft, count).OnComplete(show);
}

// With 30 seconds left, `AskWithin(10)` restarts the countdown at 10; with 5 left it changes
// nothing. A countdown that has run out stays so.
void UIRateUs::AskWithin(float seconds)
{
    Countdown& countdown = Engine::Get().Shared<Countdown>();
    if (countdown.secondsLeft <= seconds) return;
    countdown.secondsLeft = seconds;
    RunCountdown(countdown);
}

void UIRateUs::Save() const
{
    SaveServicePrefs::SetInt("RateUs_DaysPassed", daysPassed);
    SaveServicePrefs::SetString("RateUs_TimeStamp", timestamp);
    SaveServicePrefs::SetInt("RateUs_Attempts", totalCount);
}

void UIRateUs::Show()
{
    // The limit is checked here and not before the countdown, which therefore runs even when no
    // attempts are left.
    if (!RateUsAvaialble()) return;
    Log::Info("rateus");
    SetStar(0);
    UIElement::Show();
}

// ---- The player's answer

void UIRateUs::SetStar(int index)
{
    for (int i = 0; i < int(stars.size()); ++i) stars[i]->Owner().SetActive(i < index);
    rating = index;
    rateUsButton->SetInteractive(rating > 0);
}

void UIRateUs::RateUs()
{
    Log::Info("Rating: " + std::to_string(rating));
    Browser::Open(_storeAddress);
    Hide();
}

void UIRateUs::Hide()
{
    // Both reports need `rating`, so they come before `CountAttempt()`, which resets it to 0.
    MoravixSdk::Get().RateApp(rating);
    MoravixSdk::Get().TrackEvent("rate_us", {rating});
    UIElement::Hide();
    CountAttempt();
}

void UIRateUs::CountAttempt()
{
    daysPassed = 0;
    // Four stars set the count to 3 at once. Closing without stars adds one, so 2 becomes 3 and
    // `RateUsAvaialble()` turns false.
    totalCount = rating >= 1 ? mostAttempts : Amount::Add(totalCount, 1);
    rating = 0;
}

bool UIRateUs::ShowIOSRateUs()
{
    MoravixSdk::Get().ShowPlatformRateUs();
    // Here -1 stands in place of a number of stars, which keeps this case apart from the 0 to 5
    // that `Hide()` reports.
    MoravixSdk::Get().TrackEvent("rate_us", {-1});
    return true;
}
