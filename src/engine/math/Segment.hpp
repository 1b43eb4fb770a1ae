#pragma once
#include "engine/math/Vector2.hpp"

/// Straight line between two points of a plane.
struct Segment {
    Vector2 from, to;
};
