#pragma once
#include "engine/object/Ref.hpp"
#include "ui/haptics/TapticType.hpp"

class TapticConfig;

/// Lets the phone vibrate at one kind of moment. Its owner calls it once for an event, or in every frame of an action.
class TapticBehaviour {
public:
    /// `instanceSingle`: every call pulses, whatever the rates. `manualTimer`: time passes by `UpdateTimer`, not by
    /// `RunTaptic`, so that it also passes between two actions.
    TapticBehaviour(TapticType tapticType, HapticType hapticType, bool instanceSingle, bool manualTimer);
    /// With rates of its own, in pulses a minute.
    TapticBehaviour(int min, int max, HapticType hapticType, bool instanceSingle, bool manualTimer);

    /// Pulses when it is time to, at most once a frame. `lerp`: the intensity, from 0 for the slow rate to 1.
    void RunTaptic(float lerp = 0);
    void UpdateTimer(); ///< in every frame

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
    double _lastTimeTaptic = -1; ///< game time
};
