#pragma once
#include "engine/object/Component.hpp"

/// Lets a figure keep its eyes on something, whatever its animation says.
class RotateHeadToTarget final : public Component {
public:
    DESCRIBED(RotateHeadToTarget);
    /// After `delay` seconds, begins to turn the head to the target or, with `state` false, leaves the head to the
    /// animation again.
    void SetHeadTurnState(bool state, SceneObject* target, float delay = 0);

protected:
    void OnWake() override;
    void OnAfterFrame() override;

private:
    Ref<SceneObject> _head;   ///< none = the joint "Head" of a figure on this object or below it
    Ref<SceneObject> _helper; ///< its rotation is that of the turning head; none = makes a child for this
    bool _isActive = false;
    Ref<SceneObject> _target;

    Vector3 refEuler; ///< velocity of the smoothing
};
