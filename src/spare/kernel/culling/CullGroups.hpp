#pragma once
#include "engine/object/Component.hpp"
#include "spare/kernel/culling/ICullable.hpp"

class Visual;

// While a cull group is out of view, the objects below it are not saved and have no colliders. So never put an object
// below a cull group if it has to be saved or solid.

/// Switches its object off while it is out of view. In a scene without an `ObjectCulling` it stays on.
class CullGroupBase : public Component, public ICullable {
public:
    static constexpr int order = -10;
    void Cull(bool state) override { Owner().SetActive(!state); }

protected:
    void OnWake() override;
};

/// A group with an authored box. The box moves with the object, but does not turn or scale.
class CullGroup final : public CullGroupBase {
public:
    DESCRIBED(CullGroup);
    Bounds GetBounds() const override;
    void SetBounds(const Bounds& bounds) { _center = bounds.center, _size = bounds.Size(); }

private:
    Vector3 _center, _size;
};

/// A group whose box encloses everything that the group shows when it wakes. The box never moves.
class RendererCullGroup final : public CullGroupBase {
public:
    DESCRIBED(RendererCullGroup);
    Bounds GetBounds() const override { return _bounds; }
    void CalculateBounds();
    /// Makes the box enclose only these renderers.
    void CaclulateBounds(const std::vector<Visual*>& renderers);

protected:
    void OnWake() override;

private:
    Bounds _bounds;
};

/// Raises events when it leaves or enters the view. Its object stays switched on.
class CullActionGroup final : public CullGroupBase {
public:
    DESCRIBED(CullActionGroup);
    SceneEvent<bool> OnCullEngineEvent; ///< passes true when the group has left the view, false when it has come back
    SceneEvent<bool> OnCullInverseEngineEvent; ///< the same with true and false exchanged
    Event<bool> OnCull;

    Bounds GetBounds() const override;
    void Cull(bool state) override;

private:
    Vector3 _center; ///< in the object's coordinates
    Vector3 _size;   ///< in world coordinates
};
