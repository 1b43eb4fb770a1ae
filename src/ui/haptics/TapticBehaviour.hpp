#pragma once
#include "engine/object/Ref.hpp"
#include "ui/haptics/TapticType.hpp"

class TapticConfig;

/// Lets the phone vibrate in short pulses. The owner calls `RunTaptic` once for an event, or in every frame of an
/// action.
class TapticBehaviour {
public:
    /// `instanceSingle`: each call of `RunTaptic` gives a pulse, however soon after the last one. `manualTimer`:
    /// `UpdateTimer` counts the time since the last pulse, not `RunTaptic`.
    TapticBehaviour(TapticType tapticType, HapticType hapticType, bool instanceSingle, bool manualTimer);
    /// `min`, `max`: pulses a minute, used instead of the rates in `TapticConfig`.
    TapticBehaviour(int min, int max, HapticType hapticType, bool instanceSingle, bool manualTimer);

    /// Gives a pulse if the last one is long enough ago. `lerp`: how fast pulses follow each other, from 0 = `_minBPM`
    /// to 1 = `_maxBPM`.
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
