/*
 * Evaluates a curve as a cubic between the two keys around the given time, from their values and
 * slopes, and builds simple two-key curves.
 */
#include "engine/time/Curve.hpp"
#include <algorithm>

DESCRIBE(Curve::Key) { FIELDS(time, value, slopeIn, slopeOut); }
DESCRIBE(Curve) { FIELDS(keys); }

float Curve::Evaluate(float time) const
{
    if (keys.empty()) return 0;
    // Looks for a strictly later key, so `length` below is above 0 even when two keys share a
    // time; the value then jumps there.
    const auto next = std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;

    const Key &from = *(next - 1), &to = *next;
    const float length = to.time - from.time, t = (time - from.time) / length, left = 1 - t;
    return left * left * ((1 + 2 * t) * from.value + t * length * from.slopeOut) +
           t * t * ((1 + 2 * left) * to.value - left * length * to.slopeIn);
}

Curve Curve::Straight(float startTime, float startValue, float endTime, float endValue)
{
    // Equal slopes at both keys turn the cubic into a line. The two times must differ.
    const float slope = (endValue - startValue) / (endTime - startTime);
    return {{{startTime, startValue, slope, slope}, {endTime, endValue, slope, slope}}};
}

Curve Curve::EaseInOut(float startTime, float startValue, float endTime, float endValue)
{
    return {{{startTime, startValue}, {endTime, endValue}}};
}
