/*
 * Moves the bodies that may turn by handing each physics step to the Bullet library. `Step` picks
 * the bodies, `Enter` copies their place and speed and the colliders near them into the library's
 * world, `MakeHolds` ties jointed bodies together, and after the simulation `Leave` copies the
 * result back. A `Solid` stays in `_solids` from step to step, so that sleep lasts, until a step
 * no longer asks for it; a `Hold` lives for one step. Both take themselves out of the `Space` when
 * destroyed, so they must go before it.
 */
#include "engine/physics/Tumbling.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BulletMath.hpp"
#include "engine/physics/CharacterJoint.hpp"
#include "engine/physics/LayerPairs.hpp"
#include "engine/physics/PhysicsWorld.hpp"
#include "engine/physics/SolidMesh.hpp"
#include "engine/time/Time.hpp"
#include <btBulletDynamicsCommon.h>

static constexpr float wakeThreshold = 1e-3f; ///< metres, metres a second: smaller changes wake nobody
static constexpr float reserve = 0.1f;        ///< metres

/// The usual pools, for 4,096 contacts, take a whole frame to set up. Beyond these few the library allocates.
static btDefaultCollisionConstructionInfo SmallPools()
{
    btDefaultCollisionConstructionInfo pools;
    pools.m_defaultMaxPersistentManifoldPoolSize = pools.m_defaultMaxCollisionAlgorithmPoolSize = 128;
    return pools;
}

/// The library's world.
struct Tumbling::Space final : btOverlapFilterCallback {
    btDefaultCollisionConfiguration configuration{SmallPools()};
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    // Keeps pointers to the four members above, so it must be declared last: made last, destroyed
    // first.
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &solver, &configuration};

    Space() { world.getPairCache()->setOverlapFilterCallback(this); }
    bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override
    {
        const auto* first = static_cast<btCollisionObject*>(a->m_clientObject);
        const auto* second = static_cast<btCollisionObject*>(b->m_clientObject);
        // Things that do not tumble are placed by the game alone, so they need no contacts with
        // each other. The user index holds the layer.
        return !(first->isKinematicObject() && second->isKinematicObject()) &&
               LayerPairs::Get().Meet(first->getUserIndex(), second->getUserIndex());
    }
};

/// One thing in that world: a body that tumbles, or a collider that it may fall on.
struct Tumbling::Solid {
    Solid(Space& space, const std::vector<PlacedCollider*>& parts, const btTransform& place, bool tumbles);
    ~Solid() { space.world.removeRigidBody(body.get()); }
    /// False when the parts have another form than they had when this was made.
    bool IsOf(const std::vector<PlacedCollider*>& parts) const;

    Space& space;
    std::vector<Shape> forms;
    // Owns boxes and capsules only; a mesh brings its own shape. Declared before `whole` and
    // `body`, which point to these and must be destroyed first.
    std::vector<std::unique_ptr<btCollisionShape>> shapes;
    btCompoundShape whole;
    std::unique_ptr<btRigidBody> body;
    btVector3 pivot{0, 0, 0}; ///< where the object stands, seen from the centre of mass
    bool isNeeded = true;
};

Tumbling::Solid::Solid(Space& space, const std::vector<PlacedCollider*>& parts, const btTransform& place, bool tumbles)
    : space(space)
{
    for (const PlacedCollider* part : parts) {
        const Shape& form = forms.emplace_back(part->shape);
        btCollisionShape* shape = form.mesh ? form.mesh->GetLibraryShape() : nullptr;
        if (!form.mesh) {
            // A box takes half its size. A capsule takes the distance between the centres of its
            // round ends: radius 0.5 and `extents.y` 0.5 give 1, and a capsule 2 high.
            if (form.radius == 0)
                shapes.push_back(std::make_unique<btBoxShape>(ToBullet(form.extents)));
            else
                shapes.push_back(std::make_unique<btCapsuleShape>(form.radius, 2 * form.extents.y));
            shape = shapes.back().get();
        }
        if (shape) whole.addChildShape(place.inverse() * PlaceOf(form), shape);
    }
    btVector3 inertia(0, 0, 0);
    if (tumbles) whole.calculateLocalInertia(1, inertia);
    btRigidBody::btRigidBodyConstructionInfo info(tumbles ? 1 : 0, nullptr, &whole, inertia);
    info.m_startWorldTransform = place;
    body = std::make_unique<btRigidBody>(info);
    // Layer and kinematic flag must be set before `addRigidBody`, which already looks for
    // overlapping pairs and so asks the filter.
    body->setUserIndex(parts.front()->collider.Owner().layer); // for the filter
    if (!tumbles) body->setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT);
    space.world.addRigidBody(body.get());
}

bool Tumbling::Solid::IsOf(const std::vector<PlacedCollider*>& parts) const
{
    return std::equal(parts.begin(), parts.end(), forms.begin(), forms.end(),
                      [](const PlacedCollider* part, const Shape& form) {
                          return part->shape.mesh == form.mesh && part->shape.extents == form.extents &&
                                 part->shape.radius == form.radius;
                      });
}

/// Two bodies of that world held together, for one step.
struct Tumbling::Hold {
    Hold(Space& space, const CharacterJoint& joint, const Solid& solid, const Solid& connected);
    ~Hold() { space.world.removeConstraint(&constraint); }
    static btTransform PlaceOn(const CharacterJoint& joint, const Solid& connected);

    Space& space;
    const btQuaternion toBody; ///< from the cone's axis, x, to the line from the joint to the middle of the body
    btConeTwistConstraint constraint;
};

// The library measures swing from the x axis, so `toBody` turns x towards the body. Both frames
// get this same turn, so the limits count only how far the body has left the joint's own turn.
Tumbling::Hold::Hold(Space& space, const CharacterJoint& joint, const Solid& solid, const Solid& connected)
    : space(space), toBody(ToBullet(Quaternion::FromTo(Vector3::right, FromBullet(-solid.pivot)))),
      constraint(*solid.body, *connected.body, btTransform(toBody, solid.pivot),
                 PlaceOn(joint, connected) * btTransform(toBody))
{
    const float swing = joint.swing * degreesToRadians;
    constraint.setLimit(swing, swing, joint.twist * degreesToRadians);
    // `true` stops collisions between the two bodies, which may overlap at the joint and would be
    // pushed apart.
    space.world.addConstraint(&constraint, true);
}

/// Where the joint sits on the connected body, seen from that one's centre of mass.
btTransform Tumbling::Hold::PlaceOn(const CharacterJoint& joint, const Solid& connected)
{
    const Vector3 place = joint.GetConnectedBody()->Owner().ToWorld(joint.GetPlace());
    return btTransform(ToBullet(joint.GetTurn()), connected.body->getWorldTransform().inverse() * ToBullet(place));
}

Tumbling::Tumbling() = default;
// Members are destroyed in reverse order, so `_solids` goes while the world in `_space` still
// exists.
Tumbling::~Tumbling() = default;

static std::vector<PlacedCollider*> SolidPartsOf(const PlacedBody& placed)
{
    std::vector<PlacedCollider*> parts = placed.colliders;
    std::erase_if(parts, [](const PlacedCollider* part) { return part->collider.IsTrigger(); });
    return parts;
}

bool Tumbling::Concerns(const PlacedBody& placed)
{
    // The last condition lets `Enter` and `Require` rely on a first part.
    return !placed.body.isKinematic && !placed.body.frozen.rotation && !SolidPartsOf(placed).empty();
}

void Tumbling::Step(const std::vector<PlacedBody*>& bodies, PhysicsWorld& world)
{
    std::vector<PlacedBody*> tumbling;
    std::copy_if(bodies.begin(), bodies.end(), std::back_inserter(tumbling),
                 [](const PlacedBody* placed) { return Concerns(*placed); });
    if (tumbling.empty()) return _solids.clear();
    if (!_space) _space = std::make_unique<Space>();

    // `Require` sets the flag again for what this step needs; whatever stays unmarked is erased
    // below.
    for (auto& [id, solid] : _solids) solid->isNeeded = false;
    for (PlacedBody* placed : tumbling) Enter(*placed, world);
    const auto gone = std::erase_if(_solids, [](const auto& item) { return !item.second->isNeeded; });
    // Made after all bodies have entered, since a joint needs both ends where they are in this
    // step. The holds are destroyed when `Step` returns, before a later step can erase their
    // solids.
    const auto holds = MakeHolds(tumbling);
    // Sleeping bodies do not notice that a support or a joint has gone. The exchange stands first
    // so that the new count is stored in either case.
    if (std::exchange(_holdCount, holds.size()) > holds.size() || gone)
        for (auto& [id, solid] : _solids) solid->body->activate(true); // it may have carried them
    // With 0 substeps the library does one step of just this length, instead of cutting the time
    // into fixed steps of its own.
    _space->world.stepSimulation(Time::Step(), 0);
    for (PlacedBody* placed : tumbling) Leave(*placed);
}

/// Brings the body, and all that it may touch in this step, into the library's world as they are now.
void Tumbling::Enter(PlacedBody& placed, PhysicsWorld& world)
{
    world.Update();
    const Body& body = placed.body;
    const std::vector<PlacedCollider*> parts = SolidPartsOf(placed);
    Bounds reach = parts.front()->shape.GetBounds();
    Vector3 center;
    for (const PlacedCollider* part : parts) {
        center += part->shape.GetBounds().center / float(parts.size());
        reach.Encapsulate(part->shape.GetBounds());
    }
    const btTransform place(ToBullet(body.Owner().GetRotation()), ToBullet(center));
    Solid& solid = Require(body.GetId(), parts, place, true);
    // `Leave` undoes this. With the centre at height 1.5 and the object at 0, unturned, the pivot
    // is -1.5 high; if the centre falls to 1.2, the object goes to -0.3.
    solid.pivot = place.inverse() * ToBullet(body.Owner().GetPosition());
    const btVector3 velocity = ToBullet(body.WithoutFrozen(body.velocity)),
                    turn = ToBullet(body.angularVelocity * degreesToRadians);
    btRigidBody& moved = *solid.body;
    // `Leave` made both sides equal, so a difference means that something else changed the speed.
    // Waking the body in every step would never let it rest. The setters below would hide the
    // difference.
    if ((moved.getLinearVelocity() - velocity).length() > wakeThreshold ||
        (moved.getAngularVelocity() - turn).length() > wakeThreshold)
        moved.activate(true);
    moved.setLinearVelocity(velocity);
    moved.setAngularVelocity(turn);
    moved.setLinearFactor(ToBullet(body.WithoutFrozen(Vector3::one)));
    // Adding a body gives it the gravity of the library's world, so its own must be set after
    // `Require`.
    moved.setGravity(ToBullet(body.hasGravity ? Body::gravity : Vector3::zero));

    // At 10 metres a second and a step of 0.02 seconds, this adds 0.2 + 0.1 = 0.3 metres.
    reach.extents += Vector3::one * (body.velocity.Length() * Time::Step() + reserve);
    for (PlacedCollider* other : world.FindNear(reach)) {
        // Tumbling bodies, this one included, enter by themselves. Colliders of other bodies
        // become obstacles that the step cannot push.
        const bool isSolid = !other->collider.IsTrigger() && !(other->body && Concerns(*other->body));
        if (isSolid) Require(other->collider.GetId(), {other}, PlaceOf(other->shape), false);
    }
}

std::vector<std::unique_ptr<Tumbling::Hold>> Tumbling::MakeHolds(const std::vector<PlacedBody*>& tumbling)
{
    std::vector<std::unique_ptr<Hold>> holds;
    for (const PlacedBody* placed : tumbling)
        for (const CharacterJoint* joint : placed->body.Owner().GetComponents<CharacterJoint>()) {
            const Ref connected = joint->IsLive() ? joint->GetConnectedBody() : nullptr;
            const auto found = connected ? _solids.find(connected->GetId()) : _solids.end();
            // Near colliders are stored under their own ids, so a connected body is found only
            // when it tumbles too.
            if (found == _solids.end()) continue;
            holds.push_back(std::make_unique<Hold>(*_space, *joint, *_solids.at(placed->body.GetId()), *found->second));
        }
    return holds;
}

/// Takes over how the step went.
void Tumbling::Leave(PlacedBody& placed)
{
    const Solid& solid = *_solids.at(placed.body.GetId());
    const btRigidBody& moved = *solid.body;
    Body& body = placed.body;
    body.velocity = FromBullet(moved.getLinearVelocity());
    body.angularVelocity = FromBullet(moved.getAngularVelocity()) * radiansToDegrees;
    // A sleeping body has not moved, and writing its place back would only add rounding errors.
    if (!moved.isActive()) return;
    body.Owner().SetRotation(FromBullet(moved.getOrientation()));
    body.Owner().SetPosition(FromBullet(moved.getWorldTransform() * solid.pivot));
}

Tumbling::Solid& Tumbling::Require(std::uint64_t id, const std::vector<PlacedCollider*>& parts,
                                   const btTransform& place, bool tumbles)
{
    std::unique_ptr<Solid>& solid = _solids[id];
    if (!solid || !solid->IsOf(parts)) {
        solid.reset();
        solid = std::make_unique<Solid>(*_space, parts, place, tumbles);
    }
    solid->isNeeded = true;
    btRigidBody& body = *solid->body;
    // Compared before the new place is set: a shift of 0.5 mm lets the body sleep on, one of 2 mm
    // wakes it.
    if ((body.getWorldTransform().getOrigin() - place.getOrigin()).length() > wakeThreshold) body.activate(true);
    body.setWorldTransform(place);
    body.setFriction(parts.front()->collider.GetFriction());
    return *solid;
}
