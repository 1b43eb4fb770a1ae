/*
 * Keeps track of the colliders and bodies that are switched on and runs the physics step.
 * `Refresh` just marks a collider as stale; `Update` later gives it its body, shape and grid
 * squares and notes it for the trigger check. Searches update first, so they see poses that
 * changed since the last step. Between steps, bodies are shown on the way from `before` to `after`
 * and are put back when the frame ends.
 */
#include "engine/physics/PhysicsWorld.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/LayerPairs.hpp"
#include "engine/physics/Sliding.hpp"

PhysicsWorld::PhysicsWorld()
{
    Engine::Get().onPhysicsStep.Add(this, &PhysicsWorld::Step);
    Engine::Get().onJobs.Add(this, &PhysicsWorld::ShowOnTheWay);
    Engine::Get().onFrameEnd.Add(this, &PhysicsWorld::PutBack);
    // Colliders without a body can be left out, as a trigger pair needs a body on at least one
    // side.
    LayerPairs::Get().onChanged.Add(this, [this] {
        for (const PlacedBody* body : _bodies)
            for (PlacedCollider* placed : body->colliders) Refresh(*placed);
    });
}

void PhysicsWorld::Step()
{
    Update(); // new bodies learn what they consist of
    for (PlacedBody* body : _bodies) body->before = body->body.Owner().GetPosition();
    // Kinematic bodies are not slid, and those that concern `Tumbling` move together afterwards.
    for (PlacedBody* body : _bodies)
        if (!body->body.isKinematic && !Tumbling::Concerns(*body)) Slide(*body, *this);
    _tumbling.Step(_bodies, *this);
    for (PlacedBody* body : _bodies) body->after = body->body.Owner().GetPosition();
    // The bodies have moved, so the shapes must follow before the triggers are checked.
    Update();
    // The list is emptied before the check starts, so whatever is added meanwhile is kept for the
    // next step.
    _triggerPairs.Check(*this, std::exchange(_unchecked, {}));
}

/// False when somebody else has moved it since.
static bool IsStillAt(const SceneObject& object, Vector3 place)
{
    constexpr float rounding = 1e-4f; // metres
    return Distance(object.GetPosition(), place) < rounding;
}

void PhysicsWorld::ShowOnTheWay()
{
    const float share = Engine::Get().clock.GetShareOfStep();
    for (PlacedBody* body : _bodies) {
        SceneObject& object = body->body.Owner();
        // A body that something else has moved since the step stays where it was put.
        if (body->before == body->after || !IsStillAt(object, body->after)) continue;
        // From 1 to 2 with a share of 0.25, the body is shown at 1.25.
        body->shown = Lerp(body->before, body->after, share);
        object.SetPosition(body->shown);
    }
}

void PhysicsWorld::PutBack()
{
    for (PlacedBody* body : _bodies) {
        SceneObject& object = body->body.Owner();
        // Only a body still at its shown place goes back; otherwise a move made during the frame
        // would be lost.
        if (body->before != body->after && IsStillAt(object, body->shown)) object.SetPosition(body->after);
    }
}

// ---- What belongs to the world

void PhysicsWorld::Add(Collider& collider, std::unique_ptr<PlacedCollider>& placed)
{
    // Made once and kept while the collider is off, so its number and its place in sorted results
    // stay the same.
    if (!placed) placed = std::make_unique<PlacedCollider>(PlacedCollider{collider, ++_lastNumber});
    placed->isOn = true;
    Refresh(*placed);
}

void PhysicsWorld::Remove(PlacedCollider& placed)
{
    // Comes first, so that a `Refresh` from an exit handler below can't put the collider back on
    // the stale list.
    placed.isOn = false;
    if (std::exchange(placed.isStale, false)) std::erase(_stale, &placed);
    if (std::exchange(placed.isUnchecked, false)) std::erase(_unchecked, &placed);
    _grid.Remove(placed);
    if (std::exchange(placed.isStanding, false)) onStandingChanged(placed.collider, placed.shape.GetBounds());
    _triggerPairs.Forget(placed);
    SetBody(placed, nullptr);
}

void PhysicsWorld::Refresh(PlacedCollider& placed)
{
    // The flag keeps a collider from being listed twice, however often it changes before the next
    // update.
    if (placed.isOn && !std::exchange(placed.isStale, true)) _stale.push_back(&placed);
}

void PhysicsWorld::Add(Body& body)
{
    body._placed = std::make_unique<PlacedBody>(PlacedBody{body});
    const auto isBelow = [&](const PlacedBody* other) { return other->body.Owner().IsChildOf(body.Owner()); };
    // A parent that is switched on after its child goes in front of it, so that the step moves the
    // parent first.
    _bodies.insert(std::find_if(_bodies.begin(), _bodies.end(), isBelow), body._placed.get());
    // These colliders may have belonged to a body further up or to none, so they must look for
    // their body again.
    for (Collider* collider : body.Owner().GetComponentsInChildren<Collider>(SceneObject::Search::ActiveOnly))
        collider->Refresh();
}

void PhysicsWorld::Remove(Body& body)
{
    std::erase(_bodies, body._placed.get());
    for (PlacedCollider* placed : body._placed->colliders) {
        // Set directly, because `SetBody` would erase from the list that this loop is going
        // through.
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
    // A handler of `onStandingChanged` that refreshed a collider would add to this list during the
    // loop, which could make the loop's iterators invalid.
    for (PlacedCollider* placed : _stale) Update(*placed);
    _stale.clear();
}

void PhysicsWorld::Update(PlacedCollider& placed)
{
    placed.isStale = false;
    if (!std::exchange(placed.isUnchecked, true)) _unchecked.push_back(&placed);
    const Body* body = placed.collider.GetBody();
    SetBody(placed, body ? body->_placed.get() : nullptr);
    // The old shape is kept, as listeners must hear which bounds were left.
    const Shape before = std::exchange(placed.shape, placed.collider.MakeShape());
    _grid.Place(placed);

    const bool wasStanding = std::exchange(placed.isStanding, !body && !placed.collider.IsTrigger());
    // A standing collider that was refreshed without a real change raises nothing.
    if (wasStanding && placed.isStanding && before == placed.shape) return;
    // A moved wall is reported twice, at its old bounds and at its new ones. One that becomes a
    // trigger or gains a body is reported at the old bounds only.
    if (wasStanding) onStandingChanged(placed.collider, before.GetBounds());
    if (placed.isStanding) onStandingChanged(placed.collider, placed.shape.GetBounds());
}

PhysicsWorld::Found& PhysicsWorld::FindNear(const Bounds& bounds)
{
    Update();
    _found.clear();
    _grid.FindNear(bounds, _found);
    return _found;
}

PhysicsWorld::Found& PhysicsWorld::FindAlong(const Ray& ray, float radius, float maxDistance)
{
    // Brings stale colliders into the grid first; otherwise the search would miss what was moved
    // or switched on since the last update.
    Update();
    _found.clear();
    _grid.FindAlong(ray, radius, maxDistance, _found);
    return _found;
}
