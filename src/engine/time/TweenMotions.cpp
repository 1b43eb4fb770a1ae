// The tweens that move scene objects.
#include "engine/math/Polyline.hpp"
#include "engine/object/SceneObject.hpp"
#include "engine/time/Swings.hpp"
#include "engine/time/Tween.hpp"
#include <optional>

Tween Tween::Scale(SceneObject& object, Vector3 to, float seconds)
{
    // The functions hold a bare reference to the object. It is also the target of the tween, and
    // updates stop when the target ends.
    return Change<Vector3>(
        object, [&object] { return object.GetLocalScale(); }, [&object](Vector3 scale) { object.SetLocalScale(scale); },
        to, seconds);
}
Tween Tween::Scale(SceneObject& object, float to, float seconds) { return Scale(object, Vector3::one * to, seconds); }

// The others notice at their first update where the object stands.

Tween Tween::Turn(SceneObject& object, Vector3 degrees, float seconds)
{
    // Tweens the angles rather than the rotation, because a rotation can't tell 720 degrees from
    // none. The factor on the left turns about the parent's axis, the one on the right about the
    // object's own axes. Each step starts again from the stored rotation, so rounding errors don't
    // add up.
    const auto turn = [&object, start = std::optional<Quaternion>()](Vector3 turned) mutable {
        if (!start) start = object.GetLocalRotation();
        object.SetLocalRotation(Quaternion::Euler({0, turned.y, 0}) * *start *
                                Quaternion::Euler({turned.x, 0, turned.z}));
    };
    return Value(object, Vector3::zero, degrees, seconds, turn);
}

Tween Tween::Jump(SceneObject& object, Vector3 to, float height, float seconds)
{
    const auto jump = [&object, to, height, start = std::optional<Vector3>()](float share) mutable {
        if (!start) start = object.GetPosition();
        // The factor 4s(1 - s) is 0 at both ends and 1 in the middle. With a height of 2, a share
        // of 0.25 rises by 1.5.
        const Vector3 rise = Vector3::up * (height * 4 * share * (1 - share));
        object.SetPosition(share == 1 ? to : Lerp(*start, to, share) + rise);
    };
    return Value(object, 0, 1, seconds, jump);
}

Tween Tween::Path(SceneObject& object, std::vector<Vector3> points, float seconds, Way way)
{
    const auto lineFromHere = [&object, way, points = std::move(points)] {
        std::vector<Vector3> all{object.GetPosition()};
        all.insert(all.end(), points.begin(), points.end());
        return way == Way::Smooth ? Polyline::Smooth(all) : Polyline(std::move(all));
    };
    const float length = lineFromHere().Length(); // so that the seconds may be a speed
    // The line is built again at the first step, since the object may have moved during a delay.
    // The tween still counts along the length measured earlier, so the distance is scaled: if 10
    // was measured and the line is now 20 long, a distance of 5 becomes 10. The check for zero
    // avoids a division by zero when all points coincide.
    const auto walk = [&object, lineFromHere, length, line = std::optional<Polyline>()](float distance) mutable {
        if (!line) line = lineFromHere();
        object.SetPosition(line->At(length > 0 ? distance / length * line->Length() : distance));
    };
    return Value(object, 0, length, seconds, walk);
}

Tween Tween::PunchScale(SceneObject& object, Vector3 strength, float seconds, int swings, float elasticity)
{
    // The offset is added to the stored scale, not to the current one. As `At(1)` is zero, the
    // object ends with exactly the scale it had at the start.
    const auto punch = [&object, swings = Swings::Punch(strength, swings, elasticity),
                        start = std::optional<Vector3>()](float share) mutable {
        if (!start) start = object.GetLocalScale();
        object.SetLocalScale(*start + swings.At(share));
    };
    return Value(object, 0, 1, seconds, punch);
}

Tween Tween::ShakeRotation(SceneObject& object, Vector3 degrees, float seconds, int swings)
{
    const auto turn = [&object, start = std::optional<Quaternion>()](Vector3 offset) mutable {
        if (!start) start = object.GetLocalRotation();
        object.SetLocalRotation(*start * Quaternion::Euler(offset));
    };
    return Shake(object, degrees, seconds, swings, turn);
}

Tween Tween::Shake(const Object& target, Vector3 strength, float seconds, int swings, std::function<void(Vector3)> set)
{
    // The random peaks are drawn once, when the tween is made, so repeated passes play the same
    // shake again.
    const auto shake = [swings = Swings::Shake(strength, swings), set = std::move(set)](float share) {
        set(swings.At(share));
    };
    return Value(target, 0, 1, seconds, shake);
}
