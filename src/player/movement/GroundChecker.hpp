#pragma once
#include "engine/object/Component.hpp"

/// Knows whether a body stands on the ground.
class GroundChecker final : public Component {
public:
    DESCRIBED(GroundChecker);
    /// Always false while this component is switched off.
    bool IsGrounded() const { return IsEnabled() && HasGroundCollision(ovelapGroundRadius); }
    bool HasGroundCollision(float radius) const;

private:
    Ref<SceneObject> checkGroundPivot;
    LayerMask groundLayer{0};
    float ovelapGroundRadius = 0.5f; ///< metres around `checkGroundPivot` in which ground counts
};
