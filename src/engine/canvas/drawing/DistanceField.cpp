/*
 * Turns line segments into a grid of signed distances, one byte per texel. A FieldMaker first lays
 * out the grid, then one of the two measuring methods lowers the squared distances, and Finish
 * gives them a sign and packs them. Contours also need winding counts to tell inside from outside,
 * while strokes compare the distance from their middle line with their radius.
 */
#include "engine/canvas/drawing/DistanceField.hpp"
#include <algorithm>
#include <cmath>

namespace {

/// Works in texels; (0, 0) is the middle of the lower left one.
class FieldMaker {
public:
    /// `reach`: how far from the lines a texel may lie to matter.
    FieldMaker(const std::vector<Segment>& lines, float reach) : _reach(reach)
    {
        // The bounds start inverted so that the first point sets them; without any line they would
        // stay infinite, so callers return early on empty input.
        Vector2 low{INFINITY, INFINITY}, high = -low;
        for (const Segment& line : lines)
            for (const Vector2 point : {line.from, line.to}) {
                low = {std::min(low.x, point.x), std::min(low.y, point.y)};
                high = {std::max(high.x, point.x), std::max(high.y, point.y)};
            }
        constexpr float scale = DistanceField::texelsPerSize;
        // The grid reaches beyond the shape on each side. With a lowest x of 0.1 and a reach of 8,
        // this is floor(5.6 - 8) = -3.
        _left = int(std::floor(low.x * scale - reach));
        _bottom = int(std::floor(low.y * scale - reach));
        _width = int(std::ceil(high.x * scale + reach)) - _left;
        _height = int(std::ceil(high.y * scale + reach)) - _bottom;
        // The half texel puts (0, 0) at the middle of the first texel: with `_left` at -3, the
        // point at 5.6 moves to 8.1.
        const Vector2 origin{_left + 0.5f, _bottom + 0.5f};
        for (const Segment& line : lines) _lines.push_back({line.from * scale - origin, line.to * scale - origin});
        // Texels that no line comes near keep this largest distance, which Finish turns into 0
        // outside the shape.
        _squaredDistances.assign(_width * _height, reach * reach);
    }

    void MeasureLines()
    {
        for (const Segment& line : _lines) Measure(line);
    }

    /// How often the contours run around each texel, and the distances from where they separate inside from outside.
    void MeasureContours()
    {
        _windings.assign(_width * _height, 0);
        // Each line only marks where its crossing changes the count in a row; the running sum from
        // left to right then makes these marks the winding count of each texel.
        for (const Segment& line : _lines) AddToWindings(line);
        for (int y = 0; y < _height; ++y)
            for (int x = 1; x < _width; ++x) _windings[y * _width + x] += _windings[y * _width + x - 1];
        // Looking for hidden parts compares pieces of lines with all lines, so it is done only if
        // some texel is wound more than once.
        const bool overlap =
            std::any_of(_windings.begin(), _windings.end(), [](int count) { return std::abs(count) > 1; });
        for (const Segment& line : _lines)
            if (overlap)
                MeasureVisible(line);
            else
                Measure(line);
    }

    template <class DistanceInside> DistanceField Finish(const DistanceInside& distanceInside) const
    {
        constexpr float scale = DistanceField::texelsPerSize, spread = DistanceField::spread;
        DistanceField field{_width, _height, Vector2{float(_left), float(_bottom)} / scale, {}};
        field.texels.reserve(_squaredDistances.size());
        for (std::size_t i = 0; i < _squaredDistances.size(); ++i) {
            const float inside = distanceInside(std::sqrt(_squaredDistances[i]), i);
            // The edge becomes 128, 8 texels outside 0 and 8 inside 255; 4 texels outside gives
            // 0.25 * 255 + 0.5, stored as 64.
            field.texels.push_back(std::uint8_t(std::clamp(inside / spread * 0.5f + 0.5f, 0.0f, 1.0f) * 255 + 0.5f));
        }
        return field;
    }
    // Needs MeasureContours first. A hole is outside because its contour runs the other way and
    // brings the sum back to 0.
    bool IsInside(std::size_t texel) const { return _windings[texel] != 0; }

private:
    void Measure(const Segment& line)
    {
        const Vector2 way = line.to - line.from;
        // The lower bound keeps a line without length from dividing by zero; it is then measured
        // as a point.
        const float perLength = 1 / std::max(way.SquaredLength(), 1e-9f);
        const auto [left, right] = std::minmax(line.from.x, line.to.x);
        const auto [bottom, top] = std::minmax(line.from.y, line.to.y);
        // Only texels within reach of the line's bounds are visited; the rest could not get a
        // smaller distance.
        const int firstX = std::max(int(left - _reach), 0), lastX = std::min(int(right + _reach + 1), _width - 1);
        const int firstY = std::max(int(bottom - _reach), 0), lastY = std::min(int(top + _reach + 1), _height - 1);
        for (int y = firstY; y <= lastY; ++y)
            for (int x = firstX; x <= lastX; ++x) {
                const Vector2 offset = Vector2{float(x), float(y)} - line.from;
                // Clamping makes the nearest point an end of the line for texels beyond it, which
                // gives strokes their round ends.
                const float share = std::clamp(Dot(offset, way) * perLength, 0.0f, 1.0f);
                float& nearest = _squaredDistances[y * _width + x];
                nearest = std::min(nearest, (offset - way * share).SquaredLength());
            }
    }

    void AddToWindings(const Segment& line)
    {
        const bool isUp = line.to.y > line.from.y;
        const auto [bottom, top] = std::minmax(line.from.y, line.to.y);
        // For a level line this divides by zero, but the loop below then has no rows and the slope
        // is not used.
        const float slope = (line.to.x - line.from.x) / (line.to.y - line.from.y);
        // The lower end counts and the upper one does not, so a corner shared by two rising lines
        // counts once: 2 to 5 covers rows 2, 3 and 4, and 5 to 8 begins with row 5.
        for (int y = int(std::ceil(bottom)); y < top; ++y) {
            const int x = int(std::ceil(line.from.x + (y - line.from.y) * slope));
            _windings[y * _width + x] += isUp ? 1 : -1;
        }
    }

    /// Without the parts that lie inside another contour.
    void MeasureVisible(const Segment& line)
    {
        constexpr float precision = 0.2f, longest = 4; // texels
        const float length = Distance(line.from, line.to);
        // Tests a little inside the ends, because the ends themselves touch neighbouring lines.
        const bool startsHidden = IsHidden(line, 0.02f), endsHidden = IsHidden(line, 0.98f);
        // Long lines are halved first so that a hidden middle between visible ends is less easily
        // missed. Pieces with one hidden end are then halved further: 2.5 texels become 1.25,
        // 0.625, 0.3125 and at last 0.156, which is measured whole.
        if (length > longest || (startsHidden != endsHidden && length > precision)) {
            const Vector2 middle = Lerp(line.from, line.to, 0.5f);
            MeasureVisible({line.from, middle});
            MeasureVisible({middle, line.to});
        } else if (!startsHidden || !endsHidden) {
            Measure(line);
        }
    }

    /// Whether both sides of the line are inside at this share of its length.
    bool IsHidden(const Segment& line, float share) const
    {
        const Vector2 way = (line.to - line.from).Normalized() * 0.01f;
        const Vector2 point = Lerp(line.from, line.to, share), side{-way.y, way.x};
        // An edge that can be seen has the outside on one of its sides; with both sides filled it
        // lies within the shape.
        return CountWindings(point + side) != 0 && CountWindings(point - side) != 0;
    }

    // Counts the lines that cross the row to the left of the point, with the same signs as
    // AddToWindings, but for any point instead of the middles of texels.
    int CountWindings(Vector2 point) const
    {
        int count = 0;
        for (const Segment& line : _lines) {
            const bool startsAbove = line.from.y > point.y, endsAbove = line.to.y > point.y;
            // Also skips level lines, which would divide by zero below.
            if (startsAbove == endsAbove) continue;
            const float share = (point.y - line.from.y) / (line.to.y - line.from.y);
            if (line.from.x + (line.to.x - line.from.x) * share < point.x) count += endsAbove ? 1 : -1;
        }
        return count;
    }

    const float _reach;
    int _left, _bottom, _width, _height;
    std::vector<Segment> _lines;
    std::vector<float> _squaredDistances;
    std::vector<int> _windings;
};

}

DistanceField DistanceField::FromContours(const std::vector<Segment>& contours)
{
    if (contours.empty()) return {};
    FieldMaker maker(contours, spread);
    maker.MeasureContours();
    return maker.Finish(
        [&](float distance, std::size_t texel) { return maker.IsInside(texel) ? distance : -distance; });
}

DistanceField DistanceField::FromStrokes(const std::vector<Segment>& strokes, float thickness)
{
    if (strokes.empty()) return {};
    const float radius = thickness / 2 * texelsPerSize;
    // Distances are measured from the middle line, so the reach must include the radius: a
    // thickness of 0.1 gives a radius of 2.8 and a reach of 10.8 texels.
    FieldMaker maker(strokes, spread + radius);
    maker.MeasureLines();
    return maker.Finish([&](float distance, std::size_t) { return radius - distance; });
}
