#pragma once
#include "engine/object/Describe.hpp"

/// A value over time, drawn through keys. It is level before the first key and after the last.
struct Curve {
    struct Key {
        float time = 0, value = 0;
        float slopeIn = 0, slopeOut = 0; ///< steepness before and after the key; 0 = level
        DESCRIBED(Key);
    };
    std::vector<Key> keys; ///< sorted by time

    float Evaluate(float time) const;
    static Curve Straight(float startTime, float startValue, float endTime, float endValue);
    /// Starts and ends level.
    static Curve EaseInOut(float startTime, float startValue, float endTime, float endValue);
    DESCRIBED(Curve);
};
