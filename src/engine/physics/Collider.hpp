#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/math/Ray.hpp"
#include "engine/object/Component.hpp"
#include "engine/physics/RayHit.hpp"
#include <optional>

class Body;
class PhysicsMaterial;

/// A shape that bodies bump into or, as a trigger, a place that notices who comes: see `ITriggerListener`.
/// It follows its object, the scale included. It belongs to the nearest `Body` on its object or above.
class Collider : public Component {
public:
    DESCRIBED(Collider);

    bool IsTrigger() const { return _isTrigger; }
    void SetTrigger(bool value);
    const PhysicsMaterial* GetMaterial() const { return _material.Get(); }
    void SetMaterial(const PhysicsMaterial* material) { _material = material; }
    /// None for what stands still.
    Body* GetBody() const;

    // These are answered for the present pose, also while the collider is switched off.
    Bounds GetBounds() const;
    /// The point itself when it lies inside. Meshes that are not convex have no inside.
    Vector3 ClosestPoint(Vector3 point) const;
    bool Overlaps(const Collider& other) const;
    std::optional<RayHit> Raycast(const Ray& ray, float maxDistance = INFINITY) const;

private:
    bool _isTrigger = false;
    Ref<const PhysicsMaterial> _material;
};
