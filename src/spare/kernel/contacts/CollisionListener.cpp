/*
 * Compares the solid contacts of this physics step with those of the step before and turns the
 * difference into exit, stay and enter calls. `Check` stores the new list before it calls a
 * handler. The other collider identifies a contact, so two colliders of one object are entered and
 * left separately.
 */
#include "spare/kernel/contacts/CollisionListener.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/LayerPairs.hpp"
#include "engine/physics/PhysicsWorld.hpp"

void CollisionListener::OnEnabled()
{
    PhysicsWorld::Get(); // it steps first
    Engine::Get().onPhysicsStep.Add(this, &CollisionListener::Check);
}

void CollisionListener::OnDisabled()
{
    Engine::Get().onPhysicsStep.Remove(this, &CollisionListener::Check);
    // No exit calls are made here. What still touches when the component is enabled again counts
    // as a new enter.
    _collisions.clear();
}

void CollisionListener::Check()
{
    if (!IsLive()) return;
    // The loops below run on local lists, so a handler may disable this component, which clears
    // `_collisions`.
    const std::vector<Collision> now = FindCollisions(), before = std::exchange(_collisions, now);
    const auto holds = [](const std::vector<Collision>& list, const Collision& collision) {
        // A collider that is gone matches nothing, so its old contact ends with an exit.
        return collision.collider && std::ranges::count(list, collision.collider, &Collision::collider) > 0;
    };
    for (const Collision& collision : before)
        if (!holds(now, collision)) OnCollisionExit(collision);
    for (const Collision& collision : now)
        if (holds(before, collision))
            OnCollisionStay(collision);
        else
            OnCollisionEnter(collision);
}

/// Physics keeps solid things just apart.
static Shape WithSkin(Shape shape)
{
    // Both sides of a pair grow, so two spheres count as touching up to 0.02 m apart.
    constexpr float skin = 0.01f; // metres
    if (shape.radius > 0)
        shape.radius += skin;
    else if (!shape.mesh)
        shape.extents += Vector3::one * skin;
    return shape;
}

std::vector<Collision> CollisionListener::FindCollisions() const
{
    const auto isMoved = [](const Body* body) { return body && !body->isKinematic; };
    std::vector<Collision> found;
    for (const Collider* own : Owner().GetComponentsInChildren<Collider>(SceneObject::Search::ActiveOnly)) {
        const Body* body = own->GetBody();
        const bool belongs = &own->Owner() == &Owner() || (body && &body->Owner() == &Owner());
        if (!belongs || !own->IsLive() || own->IsTrigger()) continue;

        const Shape shape = WithSkin(own->MakeShape());
        for (const PlacedCollider* placed : PhysicsWorld::Get().FindNear(shape.GetBounds())) {
            Collider& other = placed->collider;
            const Body* others = placed->body ? &placed->body->body : nullptr;
            // Equal bodies are parts of the same thing, or both null, which the last test would
            // refuse as well.
            if (other.IsTrigger() || others == body || !(isMoved(body) || isMoved(others))) continue;
            // Each other collider is listed once, even if several own colliders touch it. The
            // first contact found supplies the point and normal.
            if (!LayerPairs::Get().Meet(*own, other) || std::ranges::count(found, &other, &Collision::collider))
                continue;
            if (const auto contact = shape.FindContact(WithSkin(placed->shape)))
                found.push_back({&other, other.Owner().layer, other.Owner().tag, other.ClosestPoint(shape.center),
                                 contact->normal});
        }
    }
    return found;
}
