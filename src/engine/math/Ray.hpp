/*
 * Turns a distance along a straight line into a point in space.
 */
#pragma once
#include "engine/math/Vector3.hpp"

struct Ray {
    Vector3 origin, direction; ///< direction: length 1

    constexpr Vector3 At(float distance) const { return origin + direction * distance; }
};
