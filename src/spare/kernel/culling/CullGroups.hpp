#pragma once
#include "engine/object/Component.hpp"
#include "spare/kernel/culling/ICullable.hpp"

class Visual;

// What is culled is not saved and has no colliders: put no saveable and nothing solid below a group.

/// Switches its object off while it is out of view. In a scene without an `ObjectCulling` it stays on.
class CullGroupBase : public Component, public ICullable {
public:
    static constexpr int order = -10;
    void Cull(bool state) override { Owner().SetActive(!state); }

protected:
    void OnWake() override;
};

/// Its box is authored, and only moved with its object.
class CullGroup final : public CullGroupBase {
public:
    DESCRIBED(CullGroup);
    Bounds GetBounds() const override;
    void SetBounds(const Bounds& bounds) { _center = bounds.center, _size = bounds.Size(); }

private:
    Vector3 _center, _size;
};

/// Its box is that of all that it shows when it wakes, and stays there.
class RendererCullGroup final : public CullGroupBase {
public:
    DESCRIBED(RendererCullGroup);
    Bounds GetBounds() const override { return _bounds; }
    void CalculateBounds();
    /// Takes the box of these alone.
    void CaclulateBounds(const std::vector<Visual*>& renderers);

protected:
    void OnWake() override;

private:
    Bounds _bounds;
};

/// Stays on, and only tells of it.
class CullActionGroup final : public CullGroupBase {
public:
    DESCRIBED(CullActionGroup);
    SceneEvent<bool> OnCullEngineEvent;        ///< true: it has left the view
    SceneEvent<bool> OnCullInverseEngineEvent; ///< true: it has come back
    Event<bool> OnCull;

    Bounds GetBounds() const override;
    void Cull(bool state) override;

private:
    Vector3 _center; ///< in its object's space
    Vector3 _size;   ///< in the world's
};
