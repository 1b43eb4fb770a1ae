#pragma once
#include "items/elements/IPickUpResource.hpp"
#include "resources/pickups/ResourceJumpSettings.hpp"

/// A pickup that can be thrown.
class IPickUpResourceJumpTween : public IPickUpResource {
public:
    /// Jumps onto the ground below `targetPosition`. Can be collected a moment after landing.
    virtual void JumpTweenToGround(Vector3 targetPosition, const ResourceJumpSettings& settings) = 0;
};
