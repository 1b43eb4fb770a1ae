/*
 * Runs named timers, each with a widget copied from the template. Timers that are not manual lose
 * time in each frame, and `FinishTimer` removes the widget and tells the listeners.
 * `InitializeTimer` must be called first: without it the timers do not count down and are not
 * saved. Saving writes the running timers into one text in the preferences, and loading takes each
 * entry through `LoadTimer` back to `RunTimer`.
 */
#include "spare/ui/counters/UICounterManager.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/time/Timestamps.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "spare/ui/counters/UICounter.hpp"
#include <sstream>

DESCRIBE(UICounterManager::CounterData) { FIELDS(timerName, timerIcon, timerBackground, timerCountType, timeTotal); }
DESCRIBE(UICounterManager)
{
    FIELDS(timersLayout, timerTemplate, timersData);
    OPERATIONS(InitializeTimer, FinishAllActiveTimers);
}

static constexpr std::string_view countersKey = "UICounters";

void UICounterManager::InitializeTimer()
{
    // Loading a second time would set running timers back to their saved time.
    if (std::exchange(countersEnabled, true)) return;
    LoadData();
    // Added after loading, so that no save can replace the stored timers before they are read.
    User::GetData().onDataSaved.Add(this, &UICounterManager::SaveData);
}

UICounterManager::CounterData* UICounterManager::Find(std::string_view timerName)
{
    const auto found = std::ranges::find(timersData, timerName, &CounterData::timerName);
    return found == timersData.end() ? nullptr : &*found;
}

// ---- Running

void UICounterManager::RunTimer(std::string_view timerName, std::optional<float> timeEstimated)
{
    CounterData* timer = Find(timerName);
    if (!timer) return;
    timer->timeEstimated = timeEstimated.value_or(timer->timeTotal);
    RunTimer(*timer);
}

// Starts from the `timeEstimated` already in the data. `FinishTimer` leaves 0 there, so whoever
// runs a finished timer through this overload must set the time first.
void UICounterManager::RunTimer(CounterData& timerData)
{
    if (timerData._UITimer) timerData._UITimer->Owner().DestroyNow(); // nobody would ever take it away
    SceneObject& widget = timerTemplate->Copy(timersLayout.Get());
    Tween::Scale(widget, 0.9f, 0.35f).From(0.f).Ease(OutBack);
    timerData._UITimer = widget.GetComponent<UICounter>();
    timerData._UITimer->FillTimer(timerData);
    timerData.timerActivated = true;
}

void UICounterManager::OnFrame()
{
    if (!countersEnabled) return;
    for (CounterData& timer : timersData) {
        if (!timer.timerActivated || timer.timerCountType == CountType::manual) continue;
        // Listeners get the time after the subtraction, so the last tick can be below zero.
        timer.onTimerTick(timer.timeEstimated -= Time::RealDelta());
        if (timer.timeEstimated <= 0) FinishTimer(timer);
    }
}

void UICounterManager::ManualCountTimer(float count, int index)
{
    if (index < 0 || index >= std::ssize(timersData) || !timersData[index].timerActivated) return;
    CounterData& timer = timersData[index];
    Log::Info(std::to_string(index));
    // With a total of 5 and a count of 2, passing -1 gives 2 - (-1) = 3 and the counter goes on.
    // It finishes once the count reaches 5.
    timer.onTimerTick(timer.timeEstimated -= count);
    if (timer.timeEstimated >= timer.timeTotal) FinishTimer(timer);
}

void UICounterManager::FinishTimer(CounterData& timer)
{
    // Cleared before the listeners run, so that one that calls `FinishAllActiveTimers` does not
    // finish this timer twice.
    timer.timerActivated = false;
    timer.timeEstimated = 0;
    if (timer._UITimer) timer._UITimer->Owner().DestroyNow();
    timer.onTimerComplete(); // last: a listener may run it again
}

void UICounterManager::FinishAllActiveTimers()
{
    // Listeners run inside this loop, so they must not add or remove entries of `timersData`. If
    // one starts a timer whose turn is still to come, that timer is finished too.
    for (CounterData& timer : timersData)
        if (timer.timerActivated) FinishTimer(timer);
}

// ---- From run to run: "name+seconds+timestamp/" for each

void UICounterManager::SaveData()
{
    std::string text;
    // Fractions are dropped: 90.7 seconds are stored as 90.
    for (const CounterData& timer : timersData)
        if (timer.timerActivated)
            text += timer.timerName + "+" + std::to_string(std::int64_t(timer.timeEstimated)) + "+" +
                    Timestamps::GetTimestampString() + "/";
    // Written even if no timer runs, so that finished ones do not come back at the next start.
    Preferences::SetText(countersKey, text);
}

void UICounterManager::LoadData()
{
    constexpr double longest = 1e12; // seconds
    std::istringstream entries(Preferences::GetText(countersKey));
    for (std::string entry; std::getline(entries, entry, '/');) {
        std::istringstream parts(entry);
        std::string name, remaining, timeStamp;
        for (std::string* part : {&name, &remaining, &timeStamp}) std::getline(parts, *part, '+');
        // Text that is not a number becomes NAN, for which the comparison is false, so the entry
        // is passed over.
        const auto isNumber = [](const std::string& text) {
            return std::abs(InvariantNumber::Read(text).value_or(NAN)) < longest;
        };
        if (isNumber(remaining) && isNumber(timeStamp))
            LoadTimer(name, float(*InvariantNumber::Read(remaining)), timeStamp);
    }
}

void UICounterManager::LoadTimer(std::string_view timerName, float timeEstimated, const std::string& timeStamp)
{
    CounterData* timer = Find(timerName);
    if (!timer) return;
    timer->timeStamp = timeStamp;
    Timestamps::Correct(timer->timeStamp);
    // With 90 seconds left and 30 passed since the save, a timestamp timer goes on at 60 and a
    // realtime one at 90. A timer that ran out in the meantime gets 0, so the next frame finishes
    // it and its listeners still hear of it.
    if (timer->timerCountType == CountType::timestamp)
        timeEstimated = std::max(timeEstimated - Timestamps::SecondsPassedFromTimestamp(timer->timeStamp), 0.0f);
    RunTimer(timerName, timeEstimated);
}
