#pragma once
#include "engine/math/Vector3.hpp"
#include <vector>

/// The offsets of a punch or a shake, which goes out and back several times, ever weaker.
class Swings {
public:
    /// Swings to and fro along `strength`. Every second swing goes the other way, `elasticity` times as far.
    static Swings Punch(Vector3 strength, int count, float elasticity);
    /// Swings in random directions.
    static Swings Shake(Vector3 strength, int count);
    Vector3 At(float share) const;

private:
    std::vector<Vector3> _tops; ///< the furthest point of each swing
};
