#include "engine/physics/PhysicsWorld.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BulletMath.hpp"
#include "engine/physics/LayerPairs.hpp"
#include "engine/physics/Sliding.hpp"
#include <BulletCollision/BroadphaseCollision/btDbvt.h>

PhysicsWorld::PhysicsWorld() : _tree(std::make_unique<btDbvt>())
{
    Engine::Get().onPhysicsStep.Add(this, &PhysicsWorld::Step);
    LayerPairs::Get().onChanged.Add(this, [this] {
        for (const PlacedBody* body : _bodies)
            for (PlacedCollider* placed : body->colliders) Refresh(*placed);
    });
}

PhysicsWorld::~PhysicsWorld() = default;

void PhysicsWorld::Step()
{
    for (PlacedBody* body : _bodies)
        if (!body->body.isKinematic) Slide(*body, *this);
    Update();
    _triggerPairs.Check(*this, std::exchange(_unchecked, {}));
}

// ---- What belongs to the world

void PhysicsWorld::Add(Collider& collider, std::unique_ptr<PlacedCollider>& placed)
{
    if (!placed) placed = std::make_unique<PlacedCollider>(PlacedCollider{collider, ++_lastNumber});
    placed->isOn = true;
    Refresh(*placed);
}

void PhysicsWorld::Remove(PlacedCollider& placed)
{
    placed.isOn = false;
    if (std::exchange(placed.isStale, false)) std::erase(_stale, &placed);
    if (std::exchange(placed.isUnchecked, false)) std::erase(_unchecked, &placed);
    if (placed.node) _tree->remove(std::exchange(placed.node, nullptr));
    _triggerPairs.Forget(placed);
    SetBody(placed, nullptr);
}

void PhysicsWorld::Refresh(PlacedCollider& placed)
{
    if (placed.isOn && !std::exchange(placed.isStale, true)) _stale.push_back(&placed);
}

void PhysicsWorld::Add(Body& body)
{
    body._placed = std::make_unique<PlacedBody>(PlacedBody{body});
    _bodies.push_back(body._placed.get());
    for (Collider* collider : body.Owner().GetComponentsInChildren<Collider>(SceneObject::Search::ActiveOnly))
        collider->Refresh();
}

void PhysicsWorld::Remove(Body& body)
{
    std::erase(_bodies, body._placed.get());
    for (PlacedCollider* placed : body._placed->colliders) {
        placed->body = nullptr;
        Refresh(*placed);
    }
    body._placed.reset();
}

void PhysicsWorld::SetBody(PlacedCollider& placed, PlacedBody* body)
{
    if (placed.body == body) return;
    if (placed.body) std::erase(placed.body->colliders, &placed);
    placed.body = body;
    if (body) body->colliders.push_back(&placed);
}

// ---- Where it is

void PhysicsWorld::Update()
{
    for (PlacedCollider* placed : _stale) Update(*placed);
    _stale.clear();
    if (_newInTree <= _tree->m_leaves / 4) return;
    _tree->optimizeTopDown(8); // above this number of leaves the library's default takes forty times as long
    _newInTree = 0;
}

void PhysicsWorld::Update(PlacedCollider& placed)
{
    placed.isStale = false;
    if (!std::exchange(placed.isUnchecked, true)) _unchecked.push_back(&placed);
    const Body* body = placed.collider.GetBody();
    SetBody(placed, body ? body->_placed.get() : nullptr);
    placed.shape = placed.collider.MakeShape();

    const Bounds bounds = placed.shape.GetBounds();
    btDbvtVolume volume = btDbvtVolume::FromMM(ToBullet(bounds.Min()), ToBullet(bounds.Max()));
    if (placed.node) {
        constexpr float slack = 0.2f; // metres that a moving collider may go before the tree changes
        _tree->update(placed.node, volume, slack);
    } else {
        placed.node = _tree->insert(volume, &placed);
        ++_newInTree;
    }
}

namespace {

struct ColliderVisitor final : btDbvt::ICollide {
    PhysicsWorld::Found& found;
    explicit ColliderVisitor(PhysicsWorld::Found& found) : found(found) { found.clear(); }
    void Process(const btDbvtNode* node) override { found.push_back(static_cast<PlacedCollider*>(node->data)); }
};

}

PhysicsWorld::Found& PhysicsWorld::FindNear(const Bounds& bounds)
{
    Update();
    ColliderVisitor visitor(_found);
    _tree->collideTV(_tree->m_root, btDbvtVolume::FromMM(ToBullet(bounds.Min()), ToBullet(bounds.Max())), visitor);
    return _found;
}

PhysicsWorld::Found& PhysicsWorld::FindAlong(const Ray& ray, float radius, float maxDistance)
{
    Update();
    ColliderVisitor visitor(_found);
    const auto invert = [](float slope) { return slope == 0 ? float(BT_LARGE_FLOAT) : 1 / slope; };
    const btVector3 inverse(invert(ray.direction.x), invert(ray.direction.y), invert(ray.direction.z));
    unsigned signs[] = {inverse.x() < 0, inverse.y() < 0, inverse.z() < 0};
    const btVector3 reach(radius, radius, radius);
    btAlignedObjectArray<const btDbvtNode*> stack;
    _tree->rayTestInternal(_tree->m_root, ToBullet(ray.origin), {}, inverse, signs, maxDistance, -reach, reach, stack,
                           visitor);
    return _found;
}
