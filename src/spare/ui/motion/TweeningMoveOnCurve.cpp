/*
 * Sends its object along the points that are set: it grows at the first, glides through the
 * others, shrinks at the last and is then switched off.
 */
#include "spare/ui/motion/TweeningMoveOnCurve.hpp"
#include "engine/time/Tween.hpp"

DESCRIBE(TweeningMoveOnCurve)
{
    FIELDS(_playOnStart, _baseSpeed, _time, _points);
    OPERATIONS(Play);
}

void TweeningMoveOnCurve::OnFirstFrame()
{
    if (_playOnStart) Play();
}

void TweeningMoveOnCurve::Play()
{
    constexpr float growTime = 0.15f;
    std::vector<Vector3> way;
    for (const auto& point : _points)
        if (point) way.push_back(point->GetPosition());
    // A way needs a start and a goal. With fewer points the object stays as it is.
    if (way.size() < 2) return;

    SceneObject& object = Owner();
    // An earlier run could otherwise still shrink the object and switch it off during the new one.
    Tween::KillAllOf(object);
    object.SetActive(true);
    object.SetPosition(way.front());
    // The object already stands on the first point, so the path holds only those still to be
    // reached.
    way.erase(way.begin());

    Tween::Scale(object, 1, growTime).From(0).Ease(Linear);
    Tween glide = Tween::Path(object, std::move(way), _time).Ease(Linear).OnComplete([&object] {
        Tween::Scale(object, 0, growTime).Ease(Linear).OnComplete([&object] { object.SetActive(false); });
    });
    if (_baseSpeed == BaseSpeed::Value) glide.BySpeed();
}

// The callbacks hold a reference to the object, so no tween may outlive it.
void TweeningMoveOnCurve::OnDestroyed() { Tween::KillAllOf(Owner()); }
