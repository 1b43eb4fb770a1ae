#pragma once
#include <cmath>

/// The step of what moves by 1 in `duration`, when `passed` seconds have passed. With a duration of 0 it arrives at
/// once, also while time stands still.
constexpr float ShareOfDuration(float passed, float duration) { return duration > 0 ? passed / duration : INFINITY; }
