#pragma once
#include "engine/math/Bounds.hpp"

/// Something that pauses while its box is out of view.
class ICullable {
public:
    virtual ~ICullable() = default;
    virtual Bounds GetBounds() const = 0; ///< in world coordinates
    /// Called when the box has left the view (`state` is true) or has come back.
    virtual void Cull(bool state) = 0;

    bool IsCulled = false;
};
