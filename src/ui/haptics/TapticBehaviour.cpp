/*
 * Turns calls of `RunTaptic` into haptic pulses at a limited rate. Each call first checks the
 * switches, then takes over changed rates from the config, then asks the timer unless
 * `_instanceSingle` is set, and at last gives the pulse. The rates come from the constructor or,
 * for a type other than `Default`, from `TapticConfig`.
 */
#include "ui/haptics/TapticBehaviour.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Time.hpp"
#include "kernel/utilities/InvariantNumber.hpp"
#include "kernel/utilities/KeyText.hpp"
#include "sdk/Haptics.hpp"
#include "ui/haptics/TapticConfig.hpp"
#include <algorithm>
#include <cmath>
#include <utility>

/// A rate of 0 counts as one pulse in a very long time, so that blending two intervals still gives a number.
static float SecondsBetweenPulses(int bpm) { return bpm > 0 ? 60 / float(bpm) : 1e9f; }

TapticBehaviour::TapticBehaviour(int min, int max, HapticType hapticType, bool instanceSingle, bool manualTimer)
    : _config(TapticConfig::GetInstance()), _hapticType(hapticType), _instanceSingle(instanceSingle),
      _manualTimer(manualTimer)
{
    SetRates(min, max);
}

TapticBehaviour::TapticBehaviour(TapticType tapticType, HapticType hapticType, bool instanceSingle, bool manualTimer)
    : _config(TapticConfig::GetInstance()), _tapticType(tapticType), _hapticType(hapticType),
      _instanceSingle(instanceSingle), _manualTimer(manualTimer)
{
    if (_config) SetRates(_config->GetMinBPM(tapticType), _config->GetMaxBPM(tapticType));
}

void TapticBehaviour::SetRates(int min, int max)
{
    // Starts with one interval of the highest rate already counted: with a maximum of 240 the
    // timer is set to 0.25 s, so a first call with `lerp` 1 gives a pulse at once.
    if (max != _maxBPM) _timer = SecondsBetweenPulses(max);
    _minBPM = min;
    _maxBPM = max;
    if (min == 0 && max == 0) _enable = false;
}

void TapticBehaviour::UpdateTimer() { _timer += Time::Delta(); }

void TapticBehaviour::RunTaptic(float lerp)
{
    if (!Haptics::IsOn() || !_config || !_config->IsEnable() || !_enable) return;
    FollowPreset();
    if (_instanceSingle || IsTimerReady(lerp)) Pulse(lerp);
}

void TapticBehaviour::FollowPreset()
{
    if (_tapticType == TapticType::Default) return;
    const int min = _config->GetMinBPM(_tapticType), max = _config->GetMaxBPM(_tapticType);
    if (min != _minBPM || max != _maxBPM) SetRates(min, max);
}

bool TapticBehaviour::IsTimerReady(float lerp)
{
    // Blends the intervals, not the rates: with 60 and 240 pulses a minute, 1 s and 0.25 s give
    // 0.625 s at `lerp` 0.5.
    if (_timer < std::lerp(SecondsBetweenPulses(_minBPM), SecondsBetweenPulses(_maxBPM), std::clamp(lerp, 0.f, 1.f))) {
        // Time counts here only in calls that come too early, so the owner must call `RunTaptic`
        // in every frame. With `_manualTimer` the owner counts, and counting here too would add a
        // frame twice.
        if (!_manualTimer) UpdateTimer();
        return false;
    }
    _timer = 0;
    return true;
}

void TapticBehaviour::Pulse(float lerp)
{
    // A second pulse at the same game time is dropped, also with `_instanceSingle`.
    if (std::exchange(_lastTimeTaptic, Time::Now()) == Time::Now()) return;
    if (_hapticType == HapticType::LightImpact) Haptics::Pulse(Haptics::Strength::Light);
    if (_hapticType == HapticType::MediumImpact) Haptics::Pulse(Haptics::Strength::Medium);
    if (_hapticType == HapticType::HeavyImpact) Haptics::Pulse(Haptics::Strength::Heavy);

    if (!_config->IsEnableLogs()) return;
    const float bpm = std::lerp(float(_minBPM), float(_maxBPM), std::clamp(lerp, 0.f, 1.f));
    Log::Info("haptic = " + TextOfKey(_hapticType) + ", " + TextOfKey(_tapticType) +
              ", lerp = " + InvariantNumber::Write(lerp) + ", BPM = " + InvariantNumber::Write(bpm));
}
