/*
 * Links a component to the physics world. Switching it on or off adds or removes its
 * `PlacedCollider`, and `Refresh` reports later changes. The derived classes build their shapes on
 * `MakeShapeAt`, which supplies the world pose.
 */
#include "engine/physics/Collider.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/PhysicsMaterial.hpp"
#include "engine/physics/PhysicsWorld.hpp"

DESCRIBE(Collider)
{
    FIELDS(_isTrigger, _material);
    OPERATIONS(SetTrigger);
}
DESCRIBE(PhysicsMaterial) { FIELDS(friction); }

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::OnEnabled() { PhysicsWorld::Get().Add(*this, _placed); }
void Collider::OnDisabled() { PhysicsWorld::Get().Remove(*_placed); }

void Collider::Refresh()
{
    // Before the first switching on there is nothing to refresh; `OnEnabled` will have the shape
    // read then.
    if (_placed) PhysicsWorld::Get().Refresh(*_placed);
}

void Collider::SetTrigger(bool value)
{
    if (std::exchange(_isTrigger, value) != value) Refresh();
}

Body* Collider::GetBody() const
{
    // Goes upwards from the collider's own object, so a body on a child wins over one on its
    // parent.
    for (const SceneObject* object = &Owner(); object; object = object->GetParent())
        for (const auto& component : object->GetComponents())
            if (component->IsLive() && typeid(*component) == typeid(Body)) return static_cast<Body*>(component.get());
    return nullptr;
}

std::optional<RayHit> Collider::Raycast(const Ray& ray, float maxDistance)
{
    // A sphere of radius 0 is a plain ray.
    const auto hit = MakeShape().Cast(ray, 0, maxDistance);
    if (!hit) return {};
    return RayHit{this, ray.At(hit->distance), hit->normal, hit->distance};
}

Shape Collider::MakeShapeAt(Vector3 center) const
{
    const Quaternion rotation = Owner().GetRotation();
    return {.center = Owner().ToWorld(center),
            .axes = {rotation * Vector3::right, rotation * Vector3::up, rotation * Vector3::forward}};
}
