/*
 * Computes easing curves from the In form of each kind alone: Out is In turned around, and InOut
 * joins a half-sized In to a half-sized Out.
 */
#include "engine/time/Ease.hpp"
#include <cmath>
#include <numbers>

namespace {

/// A ball that comes to rest at 1 after three hops.
float FallAndBounce(float time)
{
    // With these numbers neighbouring hops meet at height 1: the second is 0.5 / width from its
    // middle at its edges, and 0.25 + 0.75 = 1.
    constexpr float width = 2.75f, gravity = width * width;
    const auto hop = [&](float middle, float lowest) {
        const float away = time - middle / width;
        return gravity * away * away + lowest;
    };
    if (time < 1 / width) return hop(0, 0);
    if (time < 2 / width) return hop(1.5f, 0.75f);
    if (time < 2.5f / width) return hop(2.25f, 0.9375f);
    return hop(2.625f, 0.984375f);
}

float EaseIn(Ease ease, float time, float overshoot)
{
    switch (ease) {
    case InSine:
        return 1 - std::cos(time * std::numbers::pi_v<float> / 2);
    case InQuad:
        return time * time;
    case InCubic:
        return time * time * time;
    case InBack:
        // Below 0 until time reaches overshoot / (overshoot + 1), about 0.63 with the usual value.
        return time * time * ((overshoot + 1) * time - overshoot);
    case InBounce:
        return 1 - FallAndBounce(1 - time);
    default:
        return time;
    }
}

}

float Evaluate(Ease ease, float time, float overshoot)
{
    if (time <= 0) return 0;
    if (time >= 1) return 1;
    if (ease == Linear) return time;
    // `OutQuad` is 5, so form is (5 - 1) % 3 = 1 and `in` is 4, `InQuad`; at time 0.25 the result
    // is 1 - 0.75 * 0.75 = 0.4375.
    const int form = (ease - InSine) % 3; // in, out, or both
    const Ease in = Ease(ease - form);
    if (form == 0) return EaseIn(in, time, overshoot);
    if (form == 1) return 1 - EaseIn(in, 1 - time, overshoot);
    return time < 0.5f ? EaseIn(in, 2 * time, overshoot) / 2 : 1 - EaseIn(in, 2 - 2 * time, overshoot) / 2;
}
