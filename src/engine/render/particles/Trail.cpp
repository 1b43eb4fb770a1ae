/*
 * Draws a ribbon through the places where the object has lately been. After each frame a new place
 * is recorded if the object has moved far enough, and expired ones are dropped; `AddTo` turns the
 * rest into ribbon points. Places are in world space, so the bounds convert them to the object's
 * space.
 */
#include "engine/render/particles/Trail.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(Trail) { FIELDS(_lifetime, _width, _endWidth, _shortestStep, _colors, _addsLight); }

void Trail::OnDisabled()
{
    Visual::OnDisabled();
    Clear();
}

void Trail::OnAfterFrame()
{
    const Vector3 position = Owner().GetPosition();
    if (_places.empty() || Distance(_places.back().position, position) >= _shortestStep)
        _places.push_back({position, Time::Now()});
    while (!_places.empty() && Time::Now() - _places.front().time > _lifetime) _places.pop_front();
    ResizeBounds();
}

Bounds Trail::GetLocalBounds() const
{
    Bounds bounds;
    for (const Place& place : _places)
        bounds.Encapsulate({Owner().ToLocal(place.position), Vector3::one * std::max(_width, _endWidth)});
    return bounds;
}

void Trail::AddTo(DrawQueue& queue) const
{
    if (_places.empty() || queue.GetView().purpose != DrawQueue::Purpose::Picture) return;
    std::vector<RibbonPoint> ribbon;
    const auto add = [&](Vector3 position, float share) {
        const Color color = _colors.Evaluate(share);
        const Color covering = color * Color{color.a, color.a, color.a};
        ribbon.push_back({position, Lerp(_width, _endWidth, share), covering.WithAlpha(_addsLight ? 0 : color.a)});
    };
    // The ribbon starts at the object itself, as the newest place may lag behind by almost
    // `_shortestStep`.
    add(Owner().GetPosition(), 0);
    // Newest first, so age grows along the ribbon: with a lifetime of 0.3 s, a place 0.15 s old
    // gets share 0.5.
    for (auto place = _places.rbegin(); place != _places.rend(); ++place)
        add(place->position, std::min(1.0f, float(Time::Now() - place->time) / _lifetime));
    queue.Add(ribbon);
}
