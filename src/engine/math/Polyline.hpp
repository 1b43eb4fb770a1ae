#pragma once
#include "engine/math/Vector3.hpp"
#include <vector>

/// A line through points, to be followed at an even speed. A place on the line is given by its distance from the start.
class Polyline {
public:
    explicit Polyline(std::vector<Vector3> points); ///< needs at least one point
    /// A smooth curve through all points.
    static Polyline Smooth(const std::vector<Vector3>& points);

    float Length() const { return _distances.back(); }
    /// The point at this distance from the start. Before the start and beyond the end the line goes straight on.
    Vector3 At(float distance) const;

private:
    std::vector<Vector3> _points;
    std::vector<float> _distances; ///< along the line, from the first point to each point
};

/// A point of the curve from b to c. At b the curve runs parallel to the line from a to c. At c it runs parallel to the
/// line from b to d.
Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float share);
