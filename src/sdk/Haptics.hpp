#pragma once
#include "engine/object/Event.hpp"

/// Short vibrations of a phone. The code that drives the phone's motor listens to `onPulse`; on desktops nobody does.
class Haptics {
public:
    enum class Strength { Light, Medium, Heavy };
    static inline Event<Strength> onPulse;
    static void Pulse(Strength strength);
    static bool HasDevice() { return onPulse.HasListeners(); }

    /// Whether the player has switched vibrations on.
    static bool IsOn();
    static void SetOn(bool value);

private:
    bool _isOn = true;
    static Haptics& Get();
};
