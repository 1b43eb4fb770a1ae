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
    Ref<SceneObject> _helper; ///< keeps the head's rotation from frame to frame; none = makes a child
    bool _isActive = false;
    Ref<SceneObject> _target;

    Vector3 refEuler; ///< velocity of the smoothing
};
