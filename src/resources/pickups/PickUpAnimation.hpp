#pragma once
#include "engine/time/Curve.hpp"
#include <functional>

class SceneObject;

/// The flight of something that is collected: it follows its collector and shrinks to nothing as it arrives.
class PickUpAnimation {
public:
    DESCRIBED(PickUpAnimation);

    /// `onEnd` comes when the time is over, also when the target has ended meanwhile. Killing the object's tweens
    /// stops all of it.
    void Play(SceneObject& object, SceneObject& target, std::function<void()> onEnd) const;

private:
    float _duration = 0.45f;      ///< seconds
    float _scaleDuration = 0.25f; ///< the last seconds of the flight
    Vector3 _offset{0, 0.5f, 0};  ///< from the target
    Curve _curve = Curve::EaseInOut(0, 0, 1, 1);
};
