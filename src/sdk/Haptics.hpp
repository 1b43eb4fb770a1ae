#pragma once
#include "engine/object/Event.hpp"

/// Short vibrations of a phone. Whoever drives the device hears them; desktops have none.
class Haptics {
public:
    static inline Event<> onLightPulse;
    static void PulseLightly();

    /// The player's switch.
    static bool IsOn();
    static void SetOn(bool value);

private:
    bool _isOn = true;
    static Haptics& Get();
};
