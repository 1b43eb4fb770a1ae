#pragma once
#include "engine/object/Event.hpp"

/// Short vibrations of a phone. Whoever drives the device hears them; desktops have none.
class Haptics {
public:
    enum class Strength { Light, Medium, Heavy };
    static inline Event<Strength> onPulse;
    static void Pulse(Strength strength);
    static bool HasDevice() { return onPulse.HasListeners(); }

    /// Whether the player has switched them on.
    static bool IsOn();
    static void SetOn(bool value);

private:
    bool _isOn = true;
    static Haptics& Get();
};
