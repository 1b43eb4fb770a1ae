/*
 * Sets the speed of time, paces repeated work and turns seconds into dates and texts. The static
 * methods share one `Speed` object, which the engine holds. Each change of speed first completes
 * the running slow motion, then sets the flag and the scale, and then tells the listeners. Dates
 * and texts go through `ToMilliseconds`, which rejects what is out of range.
 */
#include "kernel/time/TimeStaticService.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Curve.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "sdk/Haptics.hpp"
#include <cmath>

// An Object, because the slow motion's tween is created on it.
class TimeStaticService::Speed final : public Object {
public:
    bool isChanged = false;
    Tween slowmotion;
    float tickedTime = 0;

    static Speed& Get() { return Engine::Get().Shared<Speed>(); }
    std::string DebugName() const override { return "TimeStaticService"; }
};

// ---- The speed of time

bool TimeStaticService::IsTimeScaleChanged() { return Speed::Get().isChanged; }

void TimeStaticService::SetTimescale(float timeScale)
{
    Speed& speed = Speed::Get();
    // Otherwise the running tween would go on writing its own scale over the new one.
    speed.slowmotion.Complete();
    speed.isChanged = timeScale != 1;
    Time::SetScale(timeScale);
    // Comes last, so that listeners already find the new flag and scale.
    onTimeScaleChanged(timeScale);
}

void TimeStaticService::PlaySlowmotion(float endValue, float duration, Ease ease, std::function<void()> onComplete)
{
    SlowDown(endValue, duration, ease, std::move(onComplete));
}

void TimeStaticService::PlaySlowmotion(float endValue, float duration, const Curve& curve,
                                       std::function<void()> onComplete)
{
    SlowDown(endValue, duration, curve, std::move(onComplete));
}

// Serves both an `Ease` and a `Curve`. The definition can stay here, as the method is private and
// called only above.
template <class Easing>
void TimeStaticService::SlowDown(float endValue, float duration, const Easing& easing, std::function<void()> onComplete)
{
    Speed& speed = Speed::Get();
    speed.slowmotion.Complete(); // first, as a return to normal speed sets `isChanged` to false at its end
    speed.isChanged = true;
    // A slow motion starts at speed 1, whatever the speed was before; with a duration of 0 it
    // jumps to the end value.
    Time::SetScale(duration == 0 ? endValue : 1);
    // Listeners hear the final speed once, at the start, and not the steps between.
    onTimeScaleChanged(endValue);
    if (duration == 0) return;

    // Unscaled, or the tween would be slowed down by the very scale that it changes.
    speed.slowmotion = Tween::Value(speed, Time::Scale(), endValue, duration, &Time::SetScale).Unscaled().Ease(easing);
    speed.slowmotion.OnComplete([&speed, onComplete = std::move(onComplete)] {
        // After an end at 0.5 time is still slowed, so the flag stays set. It changes before
        // `onComplete`, which may ask for it.
        if (Time::Scale() == 1) speed.isChanged = false;
        if (onComplete) onComplete();
    });
}

// ---- Work that need not run each time

void TimeStaticService::ContinuousTick(float delay, const std::function<void()>& onTick)
{
    // One sum for all callers, kept between calls.
    float& time = Speed::Get().tickedTime;
    time += Time::Step();
    // The sum must exceed `delay`: with steps of 0.25 and a delay of 0.5 the third call ticks. The
    // excess of 0.25 is dropped.
    if (time <= delay) return;
    Haptics::Pulse(Haptics::Strength::Light);
    if (onTick) onTick();
    time = 0;
}

bool TimeStaticService::RateLimiter(int frequency)
{
    const std::uint64_t frame = Time::Frame();
    // Frequency 3 gives frames 0, 3, 6. Zero is handled apart, as a remainder by 0 is undefined,
    // and a negative frequency counts like its positive.
    return frequency == 0 ? frame == 0 : frame % std::abs(frequency) == 0;
}

// ---- Moments

float TimeStaticService::SecondsLeftToReachTimestamp(double timestamp) { return float(timestamp - GetTimestamp()); }

std::chrono::sys_time<std::chrono::milliseconds> TimeStaticService::GetDateFromTimestamp(std::string_view timestamp)
{
    const std::optional<double> moment = InvariantNumber::Read(timestamp);
    if (!moment) throw std::invalid_argument("No timestamp: " + std::string(timestamp));
    // A number too large for a date throws std::out_of_range instead.
    return std::chrono::sys_time(ToMilliseconds(*moment));
}

// ---- Texts of durations

std::chrono::milliseconds TimeStaticService::ToMilliseconds(double seconds)
{
    constexpr double longest = 9e11; // 29,000 years
    // Written as a negation so that NaN, for which every comparison is false, is rejected too. The
    // limit also keeps the product below within 64 bits.
    if (!(std::abs(seconds) < longest)) throw std::out_of_range("No duration: " + InvariantNumber::Write(seconds));
    return std::chrono::milliseconds(std::llround(seconds * 1000));
}

std::string TimeStaticService::FormatTime(float seconds) { return FormatTime(ToMilliseconds(seconds)); }

std::string TimeStaticService::FormatTime(std::chrono::milliseconds duration)
{
    // Whole days drop out here. The parts come without a sign, so it is put back on each of them
    // below.
    const std::chrono::hh_mm_ss parts(duration % std::chrono::days(1));
    const int sign = parts.is_negative() ? -1 : 1;
    const int hours = sign * int(parts.hours().count());
    const int minutes = sign * int(parts.minutes().count());
    const int seconds = sign * int(parts.seconds().count());
    const std::string h = std::to_string(hours) + "h", m = std::to_string(minutes) + "m";
    const std::string s = std::to_string(seconds) + "s";

    // 3605 seconds give "1h:0m:5s", 3660 give "1h:1m", 125 give "2m:5s" and 0 gives "0s". Zero
    // minutes are written only between hours and seconds.
    if (hours >= 1 && seconds >= 1) return h + ":" + m + ":" + s;
    if (hours >= 1) return minutes >= 1 ? h + ":" + m : h;
    if (minutes >= 1) return seconds >= 1 ? m + ":" + s : m;
    return s;
}

TimeStaticService::DurationTexts TimeStaticService::FormatTimeSeparateDHMS(float seconds, bool showZeros)
{
    // Rounded to milliseconds first, then cut to seconds: 59.9996 counts as 60, but 59.9 as 59.
    const long long whole = ToMilliseconds(seconds).count() / 1000;
    const auto write = [showZeros](long long value, char unit) {
        return value > 0 || showZeros ? std::to_string(value) + unit : std::string();
    };
    // 90061 seconds give "1d", "1h", "1m" and "1s"; days have no upper limit.
    return {write(whole / 86400, 'd'), write(whole / 3600 % 24, 'h'), write(whole / 60 % 60, 'm'),
            write(whole % 60, 's')};
}
