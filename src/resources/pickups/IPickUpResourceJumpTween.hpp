#pragma once
#include "items/elements/IPickUpResource.hpp"
#include "resources/pickups/ResourceJumpSettings.hpp"

/// A pickup that can be thrown.
class IPickUpResourceJumpTween : public IPickUpResource {
public:
    /// Jumps onto the ground below that point. It can be collected a moment after it has landed.
    virtual void JumpTweenToGround(Vector3 targetPosition, const ResourceJumpSettings& settings) = 0;
};
