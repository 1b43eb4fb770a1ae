#pragma once
#include "engine/object/Component.hpp"
#include "engine/physics/PhysicsMaterial.hpp"
#include "engine/physics/RayHit.hpp"
#include "engine/physics/Shape.hpp"

class Body;
struct PlacedCollider;

/// A solid shape that bodies bump into, or a trigger that notices what enters it: see `ITriggerListener`. Follows its
/// object, the scale included. Belongs to the nearest `Body` on its object or above.
class Collider : public Component {
public:
    DESCRIBED(Collider);
    Collider();
    ~Collider() override;

    bool IsTrigger() const { return _isTrigger; }
    void SetTrigger(bool value);
    /// Without a material, the friction is `PhysicsMaterial::usualFriction`.
    void SetMaterial(const PhysicsMaterial* material) { _material = material; }
    float GetFriction() const { return _material ? _material->friction : PhysicsMaterial::usualFriction; }
    /// The nearest active body on this object or above, if any.
    Body* GetBody() const;

    // These use the present pose, and also work while the collider is switched off.
    Bounds GetBounds() const { return MakeShape().GetBounds(); }
    /// The nearest point of the shape, or `point` itself when it lies inside. Meshes that are not convex have no
    /// inside.
    Vector3 ClosestPoint(Vector3 point) const { return MakeShape().ClosestPoint(point).value_or(point); }
    bool Overlaps(const Collider& other) const { return MakeShape().Overlaps(other.MakeShape()); }
    /// None when the ray misses the collider or starts inside it.
    std::optional<RayHit> Raycast(const Ray& ray, float maxDistance = INFINITY);
    virtual Shape MakeShape() const = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnMoved() override { Refresh(); }
    /// To be called after every change of the shape.
    void Refresh();
    /// A shape of size zero, turned like the object. `center` is in the object's space.
    Shape MakeShapeAt(Vector3 center) const;

private:
    friend class PhysicsWorld;
    bool _isTrigger = false;
    Ref<const PhysicsMaterial> _material;
    std::unique_ptr<PlacedCollider> _placed; ///< none until the collider has woken
};
