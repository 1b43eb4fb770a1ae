#pragma once
#include "engine/math/Plane.hpp"
#include "engine/render/Visual.hpp"

class ClearView;

/// All visuals that are switched on. Tells each of them when it comes into view of the main camera or leaves it.
class Scenery final : public Object {
public:
    Scenery();
    void Add(Visual& visual);
    void Remove(Visual& visual);
    const std::vector<Visual*>& GetVisuals() const { return _visuals; }
    static bool IsInMainView(const Visual& visual);
    /// Adds to the queue all visuals on these layers that are in view.
    void Collect(const Frustum& view, LayerMask layers, DrawQueue& queue, const ClearView* clearView = nullptr) const;
    /// Adds everything that may throw a shadow into the view.
    void CollectShadows(const Frustum& view, LayerMask layers, Vector3 toSun, DrawQueue& queue) const;
    /// Adds everything that an `OutlineEffect` highlights, painted in its colour.
    void CollectOutlined(const Frustum& view, LayerMask layers, DrawQueue& queue) const;

private:
    void Look();

    std::vector<Visual*> _visuals;
};
