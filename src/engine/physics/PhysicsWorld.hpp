#pragma once
#include "engine/Engine.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/ColliderGrid.hpp"
#include "engine/physics/TriggerPairs.hpp"
#include "engine/physics/Tumbling.hpp"

/// All colliders and bodies that are switched on. Those that stand still cost nothing.
class PhysicsWorld final : public Object {
public:
    PhysicsWorld();
    static PhysicsWorld& Get() { return Engine::Get().Shared<PhysicsWorld>(); }
    std::string DebugName() const override { return "Physics"; }

    void Add(Collider& collider, std::unique_ptr<PlacedCollider>& placed);
    void Remove(PlacedCollider& placed);
    /// To be called when the collider's shape, pose or body may have changed.
    void Refresh(PlacedCollider& placed);
    void Add(Body& body);
    void Remove(Body& body);

    using Found = ColliderGrid::Found;
    /// All colliders whose bounds touch `bounds`, in any order. The list is valid until the next search.
    Found& FindNear(const Bounds& bounds);
    Found& FindAlong(const Ray& ray, float radius, float maxDistance);

    /// Moves all shapes to the present poses of their objects. `FindNear` and `FindAlong` do this by themselves.
    void Update();
    /// Raised when a solid collider without a body, such as a wall, comes to a place or leaves it. Handlers must not
    /// call the physics world.
    Event<const Collider&, const Bounds&> onStandingChanged;

private:
    void Step();
    /// Puts moving bodies between their last two places until the frame is drawn. Without this they would stutter, as
    /// physics steps and frames come at different moments. It comes before routines and tweens: what these bring to a
    /// body would stutter, too.
    void ShowOnTheWay();
    void PutBack();
    void Update(PlacedCollider& placed);
    void SetBody(PlacedCollider& placed, PlacedBody* body);

    ColliderGrid _grid;
    std::uint32_t _lastNumber = 0;
    Found _stale, _unchecked, _found;
    std::vector<PlacedBody*> _bodies; ///< in the order in which they were switched on, but parents before children
    Tumbling _tumbling;
    TriggerPairs _triggerPairs;
};
