#pragma once
#include "engine/object/Describe.hpp"

/// How a change spreads over its time: In starts slowly, Out ends slowly. Back goes too far and returns. `Evaluate`
/// relies on the order: In, Out and InOut of each kind.
enum Ease : int {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce
};
ENUM_NAMES(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InBack,
           OutBack, InOutBack, InBounce, OutBounce, InOutBounce)

inline constexpr float usualOvershoot = 1.70158f; ///< makes Back go too far by a tenth of the way

/// How much of the change is done at this share of the time: exactly 0 at the start and 1 at the end.
float Evaluate(Ease ease, float time, float overshoot = usualOvershoot);
