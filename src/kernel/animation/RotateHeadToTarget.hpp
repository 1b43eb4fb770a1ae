#pragma once
#include "engine/object/Component.hpp"

/// Lets a figure keep its eyes on something, whatever its animation says.
class RotateHeadToTarget final : public Component {
public:
    DESCRIBED(RotateHeadToTarget);
    /// True: the head turns to the target. False: the animation moves the head again. `delay`: seconds.
    void SetHeadTurnState(bool state, SceneObject* target, float delay = 0);

protected:
    void OnWake() override;
    void OnAfterFrame() override;

private:
    Ref<SceneObject> _head;   ///< none = the joint "Head" of a figure on this object or below it
    Ref<SceneObject> _helper; ///< remembers the head's rotation until the next frame; none = a new child is used
    bool _isActive = false;
    Ref<SceneObject> _target;

    Vector3 refEuler; ///< how fast the head turns about each axis, degrees a second
};
