#pragma once
#include "engine/math/Bounds.hpp"

/// Something that rests while the camera does not see its box.
class ICullable {
public:
    virtual ~ICullable() = default;
    virtual Bounds GetBounds() const = 0; ///< in the world
    /// Called only when it has left the view (true) or come back.
    virtual void Cull(bool state) = 0;

    bool IsCulled = false;
};
