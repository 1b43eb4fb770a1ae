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

/// A point of the curve from b to c. At b the curve runs parallel to the line from a to c, at c to that from b to d.
Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float share);
