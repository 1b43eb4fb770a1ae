#pragma once
#include "engine/object/Component.hpp"

class Body;

/// How fast a push dies away: the stronger, the faster.
class PushDragConfig {
public:
    DESCRIBED(PushDragConfig);
    /// Metres a second, each second.
    float GetPushDelta(float magnitude) const;

private:
    float _minDelta = 10;
    float _drag = 0.1f;
    float _magnitudePowerOf = 2;
};

/// Holds the velocity of a push along the ground until that has died away. What leads upwards goes to the body at once.
class PushModule final : public Component {
public:
    DESCRIBED(PushModule);
    /// Replaces the push before.
    void Push(Vector3 force);
    /// Pushes away from the point.
    void PushAt(Vector3 point, float force);
    void AddVelocityY(float velocity);

    Vector3 PushVelocity() const { return _pushVelocity; }
    /// Adds the push to the velocity, or puts it in place of its part along the ground.
    void ApplyPushVelocity(bool isAdditive, Vector3& velocity) const;

protected:
    void OnPhysicsStep() override;

private:
    Ref<Body> _rg;
    PushDragConfig _dragConfig;
    bool _autoApplyToRigibody = false;
    float _pushModifier = 0, _pushHeightModifier = 0; ///< of the force of `PushAt`: away and upwards

    Vector3 _pushVelocity;
};
