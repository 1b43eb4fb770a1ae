#pragma once
#include "engine/Engine.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/physics/TriggerPairs.hpp"

class Body;
struct PlacedBody;
struct btDbvt;
struct btDbvtNode;

/// A collider as the physics world knows it.
struct PlacedCollider {
    Collider& collider;
    const std::uint32_t number; ///< in the order in which colliders first woke
    bool isOn = false;
    bool isStale = false;     ///< the collider has changed since
    bool isUnchecked = false; ///< it has changed since the triggers were last checked
    Shape shape{};
    PlacedBody* body = nullptr;
    btDbvtNode* node = nullptr;
};

struct PlacedBody {
    Body& body;
    std::vector<PlacedCollider*> colliders{};
};

/// All colliders and bodies that are switched on. Those that stand still cost nothing.
class PhysicsWorld final : public Object {
public:
    PhysicsWorld();
    ~PhysicsWorld() override;
    static PhysicsWorld& Get() { return Engine::Get().Shared<PhysicsWorld>(); }
    std::string DebugName() const override { return "Physics"; }

    void Add(Collider& collider, std::unique_ptr<PlacedCollider>& placed);
    void Remove(PlacedCollider& placed);
    /// Its shape, pose or body may have changed.
    void Refresh(PlacedCollider& placed);
    void Add(Body& body);
    void Remove(Body& body);

    using Found = std::vector<PlacedCollider*>;
    /// All whose bounds are touched, in no order. The list is good, and the caller's, until the next question.
    Found& FindNear(const Bounds& bounds);
    Found& FindAlong(const Ray& ray, float radius, float maxDistance);

private:
    void Step();
    /// Brings everything up to the present poses.
    void Update();
    void Update(PlacedCollider& placed);
    void SetBody(PlacedCollider& placed, PlacedBody* body);

    std::unique_ptr<btDbvt> _tree;
    int _newInTree = 0; ///< added since the tree was last balanced
    std::uint32_t _lastNumber = 0;
    Found _stale, _unchecked, _found;
    std::vector<PlacedBody*> _bodies; ///< in the order of waking
    TriggerPairs _triggerPairs;
};
