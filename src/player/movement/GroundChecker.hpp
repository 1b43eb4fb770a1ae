#pragma once
#include "engine/object/Component.hpp"

/// Knows whether a body stands on the ground, and how that is tilted.
class GroundChecker final : public Component {
public:
    DESCRIBED(GroundChecker);
    /// Never while this is switched off.
    bool IsGrounded() const { return IsEnabled() && HasGroundCollision(ovelapGroundRadius); }
    bool HasGroundCollision(float radius) const;
    /// Turns up into the normal of the ground that it saw last.
    const Quaternion& GroundAngle() const { return _groundAngle; }

protected:
    void OnPhysicsStep() override;

private:
    Ref<SceneObject> checkGroundPivot;
    LayerMask groundLayer{0};
    bool checkGroundAngle = false;
    float ovelapGroundRadius = 0.5f; ///< metres around the pivot

    Quaternion _groundAngle;
};
