#pragma once
#include "engine/object/Ref.hpp"
#include "ui/haptics/TapticType.hpp"

class TapticConfig;

/// Vibrations of one type. Their owner calls `RunTaptic` once for an event, or in every frame of an action.
class TapticBehaviour {
public:
    /// `instanceSingle`: every call pulses, whatever the rates. `manualTimer`: the time since the last pulse is counted
    /// by `UpdateTimer`, not by `RunTaptic`.
    TapticBehaviour(TapticType tapticType, HapticType hapticType, bool instanceSingle, bool manualTimer);
    /// `min`, `max`: pulses a minute, used instead of the rates in `TapticConfig`.
    TapticBehaviour(int min, int max, HapticType hapticType, bool instanceSingle, bool manualTimer);

    /// Pulses if a pulse is due. `lerp`: the rate of the pulses, from 0 = `_minBPM` to 1 = `_maxBPM`.
    void RunTaptic(float lerp = 0);
    void UpdateTimer(); ///< call this in every frame if `manualTimer` is true

private:
    void SetRates(int min, int max);
    void FollowPreset();
    bool IsTimerReady(float lerp);
    void Pulse(float lerp);

    Ref<TapticConfig> _config;
    TapticType _tapticType = TapticType::Default;
    HapticType _hapticType;
    bool _instanceSingle, _manualTimer;

    bool _enable = true;
    int _minBPM = 0, _maxBPM = 0;
    float _timer = 0;            ///< seconds since the last pulse
    double _lastTimeTaptic = -1; ///< game time of the last pulse
};
