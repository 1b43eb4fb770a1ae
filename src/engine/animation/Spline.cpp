/*
 * Builds a smooth curve in world space from the authored points at the first query, and keeps it
 * until `Rebuild`.
 */
#include "engine/animation/Spline.hpp"

DESCRIBE(Spline) { FIELDS(_points); }

void Spline::OnAfterRead() const
{
    if (_points.empty()) throw std::invalid_argument("A spline needs a point");
}

const Polyline& Spline::Way() const
{
    if (_way) return *_way;
    std::vector<Vector3> points;
    for (const Vector3 point : _points) points.push_back(Owner().ToWorld(point));
    return _way.emplace(Polyline::Smooth(points));
}

Vector3 Spline::PositionAt(float percent) const { return Way().At(Clamp01(percent) * Length()); }

Vector3 Spline::DirectionAt(float percent) const
{
    constexpr float reach = 0.25f; // metres to each side: further than one straight piece, so that turns are even
    // On a spline of 10 metres, 0.5 gives 5, and the direction runs from the point at 4.75 to that
    // at 5.25.
    const float distance = Clamp01(percent) * Length();
    return (Way().At(distance + reach) - Way().At(distance - reach)).Normalized();
}
