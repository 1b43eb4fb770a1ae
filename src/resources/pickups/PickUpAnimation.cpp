/*
 * Runs a move, a late shrink and a timed call side by side, all tied to the object.
 */
#include "resources/pickups/PickUpAnimation.hpp"
#include "engine/object/SceneObject.hpp"
#include "ui/motion/TweeningExtensions.hpp"

DESCRIBE(PickUpAnimation) { FIELDS(_duration, _scaleDuration, _offset, _curve); }

void PickUpAnimation::Play(SceneObject& object, SceneObject& target, std::function<void()> onEnd) const
{
    // With 0.45 and 0.25 seconds, shrinking starts at 0.2 and ends together with the flight.
    Tween::Scale(object, 0, _scaleDuration).Delay(_duration - _scaleDuration).Ease(InOutSine);
    TweeningExtensions::MoveToTransform(object, target, _offset, _duration).Ease(_curve);
    Tween::Call(object, _duration, std::move(onEnd));
}
