#pragma once
#include "engine/time/Curve.hpp"
#include <functional>

class SceneObject;

/// The flight of something that is collected: it follows its collector and shrinks to nothing as it arrives.
class PickUpAnimation {
public:
    DESCRIBED(PickUpAnimation);

    /// `onEnd` is called when the time is over, even if the target no longer exists. To stop the flight, kill the
    /// tweens of the object.
    void Play(SceneObject& object, SceneObject& target, std::function<void()> onEnd) const;

private:
    float _duration = 0.45f;      ///< seconds
    float _scaleDuration = 0.25f; ///< the object shrinks for this many seconds, at the end of the flight
    Vector3 _offset{0, 0.5f, 0};  ///< where the flight ends, relative to the target
    Curve _curve = Curve::EaseInOut(0, 0, 1, 1);
};
