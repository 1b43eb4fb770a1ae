#pragma once
#include "engine/math/Vector3.hpp"
#include <vector>

/// A way through points that can be walked evenly.
class Polyline {
public:
    explicit Polyline(std::vector<Vector3> points); ///< at least one
    /// A curve through all points; each piece follows from its ends and their neighbours.
    static Polyline Smooth(const std::vector<Vector3>& points);

    float Length() const { return _distances.back(); }
    /// Before the start and beyond the end it goes straight on.
    Vector3 At(float distance) const;

private:
    std::vector<Vector3> _points;
    std::vector<float> _distances; ///< from the first point to each
};

/// Between b and c, which it leaves and reaches in parallel to their neighbours.
Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float share);
