/*
 * Measures a line once, when it is built, so that `At` can find the segment for a distance by
 * binary search. `Smooth` first replaces the points with dense samples of a curve.
 */
#include "engine/math/Polyline.hpp"

Polyline::Polyline(std::vector<Vector3> points) : _points(std::move(points)), _distances{0}
{
    // Equal neighbours would make a segment of length 0, by which `At` would divide.
    _points.erase(std::unique(_points.begin(), _points.end()), _points.end());
    for (std::size_t i = 1; i < _points.size(); ++i)
        _distances.push_back(_distances.back() + Distance(_points[i - 1], _points[i]));
}

Polyline Polyline::Smooth(const std::vector<Vector3>& points)
{
    constexpr int resolution = 16;
    std::vector<Vector3> samples{points.front()};
    for (std::size_t i = 1; i < points.size(); ++i) {
        const Vector3 from = points[i - 1], to = points[i];
        // The first and last segments lack a neighbour, so their own end point stands in for it.
        const Vector3 before = i > 1 ? points[i - 2] : from, after = i + 1 < points.size() ? points[i + 1] : to;
        for (int step = 1; step <= resolution; ++step)
            samples.push_back(CatmullRom(before, from, to, after, float(step) / resolution));
    }
    return Polyline(std::move(samples));
}

Vector3 Polyline::At(float distance) const
{
    if (Length() == 0) return _points.front();
    // Leaving out the first and last entry keeps `i` on a real segment. With distances 0, 2 and 5,
    // a distance of 7 picks the last one with a share of 5 / 3.
    const auto end = std::upper_bound(_distances.begin() + 1, _distances.end() - 1, distance);
    const std::size_t i = end - _distances.begin();
    return Lerp(_points[i - 1], _points[i], (distance - _distances[i - 1]) / (_distances[i] - _distances[i - 1]));
}

Vector3 CatmullRom(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
{
    return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) * 0.5f;
}
