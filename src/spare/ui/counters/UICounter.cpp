/*
 * Fills a timer's widget with its icon and name and renews the time text at each tick. A manual
 * counter shows its count and total, other timers show minutes and seconds.
 */
#include "spare/ui/counters/UICounter.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "kernel/utilities/InvariantNumber.hpp"

DESCRIBE(UICounter) { FIELDS(timerIcon, timerBackground, timerNameText, timerTimeText); }

/// "02:05"; whole hours are left out.
static std::string MinutesAndSeconds(float time)
{
    const auto twoDigits = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
    // 3725 seconds leave 125 after the whole hour, which gives "02:05". A last tick below zero
    // shows as "00:00".
    const int seconds = int(std::fmod(std::max(time, 0.0f), 3600.0f));
    return twoDigits(seconds / 60) + ":" + twoDigits(seconds % 60);
}

void UICounter::FillTimer(UICounterManager::CounterData& data)
{
    timerIcon->SetSprite(data.timerIcon);
    timerNameText->SetText(data.timerName);
    const bool isManual = data.timerCountType == UICounterManager::CountType::manual;
    // The total is captured as text, so a later change of `timeTotal` does not show until the
    // timer is filled in again.
    const auto show = [this, isManual, total = InvariantNumber::Write(data.timeTotal)](float value) {
        timerTimeText->SetText(isManual ? "LVL " + InvariantNumber::Write(value) + "/" + total
                                        : MinutesAndSeconds(value));
    };
    show(data.timeEstimated);
    data.onTimerTick.Add(this, show);
}
