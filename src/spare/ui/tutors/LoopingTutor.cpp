/*
 * Runs one repeating tween, directly through `Loop` or along a curve through `LoopAlong`.
 */
#include "spare/ui/tutors/LoopingTutor.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/math/Polyline.hpp"

Tween& LoopingTutor::Loop(float seconds, std::function<void(float)> pose)
{
    _loop.Kill();
    // Places the hand at once, and before `pose` is moved from below.
    pose(0);
    _loop = Tween::Value(*this, 0, seconds, seconds, std::move(pose));
    return _loop.Ease(Linear).Repeat();
}

Tween& LoopingTutor::LoopAlong(Element& element, const std::vector<Vector3>& points, float speed)
{
    constexpr float shortestRound = 0.1f; // seconds
    const Polyline way = Polyline::Smooth(points);
    // 400 units at speed 200 take 2 seconds; a way of no length still gets 0.1, as a round needs
    // some duration.
    return Loop(std::max(way.Length() / speed, shortestRound), [way, speed, moved = Ref(&element)](float time) {
        const Vector3 place = way.At(std::min(time * speed, way.Length()));
        moved->SetAnchoredPosition({place.x, place.y});
    });
}

float LoopingTutor::Progress(float time, float start, float seconds, Ease ease)
{
    return Evaluate(ease, InverseLerp(start, start + seconds, time));
}
