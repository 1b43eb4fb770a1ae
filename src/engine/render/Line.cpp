/*
 * Places copies of a model along a line, stepping back from its end. `SetPoints` stores the way
 * and renews the bounds; `AddTo` works out the row anew for each picture, so a changed
 * `patternOffset` shows at once. Shadows and outlines get nothing.
 */
#include "engine/render/Line.hpp"
#include "engine/math/Polyline.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/render/models/Model.hpp"

DESCRIBE(Line) { FIELDS(_model, _spacing, _rounding, _startGap, _endGap); }

void Line::SetPoints(std::vector<Vector3> points)
{
    _points = std::move(points);
    ResizeBounds();
}

Bounds Line::GetLocalBounds() const
{
    Bounds bounds;
    for (const Vector3 point : _points) bounds.Encapsulate({Owner().ToLocal(point), Vector3::one * _spacing});
    return bounds;
}

void Line::AddTo(DrawQueue& queue) const
{
    // A spacing of 0 or less would keep the loop below from ending.
    if (_points.size() < 2 || !_model || _spacing <= 0 || queue.GetView().purpose != DrawQueue::Purpose::Picture)
        return;
    const Polyline way(_points);
    const float reach = std::max(_rounding, 0.01f), end = way.Length() - _endGap;
    // Counted from the end, so that the pattern keeps its pace when the start moves.
    for (float at = end - Repeat(patternOffset, 1) * _spacing; at > _startGap; at -= _spacing) {
        // On a straight stretch the weighted mean is the point itself; near a corner it cuts the
        // bend.
        const Vector3 before = way.At(at - reach), after = way.At(at + reach);
        const Vector3 place = (before + way.At(at) * 2 + after) / 4;
        // Half a spacing from an end, `grown` is 0.5 and the scale 0.75.
        const float grown = Clamp01(std::min(at - _startGap, end - at) / _spacing);
        const Vector3 scale = Vector3::one * std::max(grown * (2 - grown), 0.01f);
        queue.Add(*_model, Matrix4::Pose(place, Quaternion::Look(after - before), scale), material.GetChange());
    }
}
