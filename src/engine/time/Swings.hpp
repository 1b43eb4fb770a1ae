#pragma once
#include "engine/math/Vector3.hpp"
#include <vector>

/// Out and back several times, ever weaker: the offsets of a punch or a shake.
class Swings {
public:
    /// Swings to and fro along the strength; `elasticity`: how far to the other side.
    static Swings Punch(Vector3 strength, int count, float elasticity);
    /// Swings in random directions.
    static Swings Shake(Vector3 strength, int count);
    Vector3 At(float share) const;

private:
    std::vector<Vector3> _tops; ///< the furthest point of each swing
};
