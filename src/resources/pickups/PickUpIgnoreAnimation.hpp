#pragma once
#include "engine/object/SceneObject.hpp"
#include "engine/time/Tween.hpp"

class OutlineEffect;

/// How a pickup says that it can't be taken: it hops, and its outline flashes red.
class PickUpIgnoreAnimation {
public:
    /// Does nothing while the pickup still hops. `outline` may be none.
    void Play(SceneObject& pickUp, OutlineEffect* outline);

private:
    Tween _hop;
    Tween _flash;
};
