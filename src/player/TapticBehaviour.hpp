#pragma once
#include "sdk/Haptics.hpp"

enum class TapticType : int { Default };
enum class HapticType : int { LightImpact = 4 };

/// Lets the phone vibrate at one kind of moment, each time that its owner says so.
class TapticBehaviour {
public:
    TapticBehaviour(TapticType, HapticType, bool /*instanceSingle*/, bool /*manualTimer*/) {}
    void RunTaptic(float /*lerp*/) const { Haptics::PulseLightly(); }
};
