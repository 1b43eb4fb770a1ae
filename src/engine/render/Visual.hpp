#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Component.hpp"
#include "engine/render/Material.hpp"

class DrawQueue;

/// Base of all components that a camera can see: models, the ground, loose sand.
class Visual : public Component {
public:
    DESCRIBED(Visual);
    Material material;

    /// Its bounds in the world.
    const Bounds& GetBounds() const;
    /// Whether the main camera has this visual in view. Works without a window, too.
    bool IsSeen() const;
    Event<bool> onSeen; ///< true: it came into view; false: it left the view, or was switched off

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    /// The visual's bounds in its object's space. Call `ResizeBounds` when they change.
    virtual Bounds GetLocalBounds() const = 0;
    void ResizeBounds() { _boundsVersion = 0; }
    virtual void AddTo(DrawQueue& queue) const = 0;

private:
    friend class Scenery;
    void SetSeen(bool isSeen);

    bool _isSeen = false;   ///< what the listeners of `onSeen` were told last
    std::size_t _place = 0; ///< its index in the list that `Scenery` keeps
    mutable Bounds _bounds;
    mutable std::uint32_t _boundsVersion = 0; ///< the pose's version when `_bounds` was computed; 0 = out of date
};
