#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Component.hpp"
#include "engine/render/Material.hpp"

class DrawQueue;

/// Something of an object that a camera can see: a model, the ground, a patch of loose sand.
class Visual : public Component {
public:
    DESCRIBED(Visual);
    Material material;

    /// The room that it takes in the world.
    const Bounds& GetBounds() const;
    /// Whether the main camera has it in view. Holds without a window, too.
    bool IsSeen() const;
    Event<bool> onSeen; ///< it came into view (true) or left it; one that is switched off leaves it, too

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    /// Its bounds in its object's space. Call `ResizeBounds` when they change.
    virtual Bounds GetLocalBounds() const = 0;
    void ResizeBounds() { _boundsVersion = 0; }
    virtual void AddTo(DrawQueue& queue) const = 0;

private:
    friend class Scenery;
    void SetSeen(bool isSeen);

    bool _isSeen = false;   ///< what its listeners have been told
    std::size_t _place = 0; ///< in the scenery's list
    mutable Bounds _bounds;
    mutable std::uint32_t _boundsVersion = 0; ///< the pose for which they hold; 0 = none
};
