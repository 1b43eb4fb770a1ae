#pragma once
#include "engine/math/Vector2.hpp"
#include <cmath>

/// How fast a finger drags something: call this in each frame of the drag. `before`: what it gave in the frame before,
/// `way`: how far the finger has gone since. Whoever lets go in a late frame, or rests first, throws nothing too far.
inline Vector2 MeasureDragSpeed(Vector2 before, Vector2 way, float seconds)
{
    constexpr float memorySeconds = 0.02f; // until half of the earlier speed is forgotten
    return seconds > 0 ? Lerp(way / seconds, before, std::exp2(-seconds / memorySeconds)) : before;
}
