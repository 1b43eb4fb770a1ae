#pragma once
#include "engine/object/Component.hpp"

class Body;

/// How fast a push dies away: the stronger, the faster.
class PushDragConfig {
public:
    DESCRIBED(PushDragConfig);
    /// How much speed the push loses: metres a second, each second.
    float GetPushDelta(float magnitude) const;

private:
    float _minDelta = 10;
    float _drag = 0.1f;
    float _magnitudePowerOf = 2;
};

/// Pushes a character along the ground until the push has died away. The upward part of a push acts only once, at its
/// start.
class PushModule final : public Component {
public:
    DESCRIBED(PushModule);
    /// Replaces an earlier push.
    void Push(Vector3 force);
    /// Pushes away from the point.
    void PushAt(Vector3 point, float force);
    /// The same for scenes, with a force of 1.
    void PushAwayFrom(SceneObject* source) { PushAt(source->GetPosition(), 1); }
    void AddVelocityY(float velocity);

    Vector3 PushVelocity() const { return _pushVelocity; }
    /// Adds the push to the body's next velocity (`isAdditive`), or replaces the velocity along the ground with the
    /// push.
    void ApplyPushVelocity(bool isAdditive, Vector3& velocity);

protected:
    void OnEnabled() override;
    void OnPhysicsStep() override;
    void OnDisabled() override;

private:
    void OnMovedByPhysics();

    Ref<Body> _rg;
    PushDragConfig _dragConfig;
    bool _autoApplyToRigibody = false;
    /// Factors for the force of `PushAt`: away from the point, and upwards.
    float _pushModifier = 0, _pushHeightModifier = 0;

    Vector3 _pushVelocity;
    Vector3 _appliedPush;   ///< what this step has added to the body's velocity, perhaps in several calls
    Vector3 _lastPush;      ///< the same of the step before
    Vector3 _movedVelocity; ///< the body's velocity along the ground after that step
};
