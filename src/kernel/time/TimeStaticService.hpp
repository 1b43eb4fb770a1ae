#pragma once
#include "engine/object/Event.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/time/Timestamps.hpp"
#include <chrono>

/// Changes the speed of the game's time, tells how many seconds are left until a moment, and writes the texts of
/// timers.
class TimeStaticService final : public Timestamps {
public:
    // The speed of time
    static inline Event<float> onTimeScaleChanged; ///< passes the new speed
    static void ClearEvents() { onTimeScaleChanged.Clear(); }
    /// Whether time goes at another speed than 1, or a slow motion is under way.
    static bool IsTimeScaleChanged();
    static void SetTimescale(float timeScale);
    /// Changes the speed of time from 1 to `endValue`, within `duration` unscaled seconds.
    static void PlaySlowmotion(float endValue, float duration, Ease ease = Linear,
                               std::function<void()> onComplete = {});
    static void PlaySlowmotion(float endValue, float duration, const Curve& curve,
                               std::function<void()> onComplete = {});

    // For work that is not due in every frame
    /// Call this in each physics step while something goes on. Every `delay` seconds it makes the phone vibrate lightly
    /// and calls `onTick`.
    static void ContinuousTick(float delay = 0.1f, const std::function<void()>& onTick = {});
    /// True on every n-th frame.
    static bool RateLimiter(int frequency);

    // Moments
    static float SecondsLeftToReachTimestamp(double timestamp);
    /// Throws std::invalid_argument when the text is no number.
    static std::chrono::sys_time<std::chrono::milliseconds> GetDateFromTimestamp(std::string_view timestamp);

    // Texts of durations, such as "1h:0m:5s". `FormatTime` leaves whole days out: 25 hours are "1h".
    static std::string FormatTime(float seconds);
    static std::string FormatTime(std::chrono::milliseconds duration);
    struct DurationTexts {
        std::string days, hours, minutes, seconds; ///< such as "1d", "2h", "3m", "4s"
    };
    /// Parts that are 0 give empty texts, unless `showZeros` is set.
    static DurationTexts FormatTimeSeparateDHMS(float seconds, bool showZeros = false);

private:
    class Speed;
    template <class Easing>
    static void SlowDown(float endValue, float duration, const Easing& easing, std::function<void()> onComplete);
    static std::chrono::milliseconds ToMilliseconds(double seconds);
};
