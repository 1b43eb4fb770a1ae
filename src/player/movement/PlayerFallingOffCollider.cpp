#include "player/movement/PlayerFallingOffCollider.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/Physics.hpp"

DESCRIBE(PlayerFallingOffCollider) { FIELDS(_layerMask, offset); }

void PlayerFallingOffCollider::OnWake()
{
    _rootRigidbody = Owner().GetComponentInParent<Body>();
    _capsule = _rootRigidbody->GetComponent<CapsuleCollider>();
}

/// Waits until the scene has put the player in his place.
Routine PlayerFallingOffCollider::CreateWalls()
{
    co_await NextFrame{};
    co_await NextFrame{};
    CreateRing(0, 1.25f, {5, 1, 1});
    CreateRing(45, 1.4f, {0.5f, 1, 0.5f});
}

void PlayerFallingOffCollider::CreateRing(float angle, float distance, Vector3 size)
{
    for (const float quarter : {0, 90, 180, 270}) {
        const Vector3 direction = Quaternion::AngleAxis(angle + quarter, Vector3::up) * Vector3::forward;
        SceneObject& wall = SceneObject::Create("Collider");
        wall.SetActive(false);
        wall.layer = Owner().layer;
        wall.SetRotation(Quaternion::Look(-direction));
        wall.AddComponent<BoxCollider>().SetBox({}, size);
        _walls.push_back({&wall, direction, distance, size.z / 2});
    }
}

void PlayerFallingOffCollider::OnPhysicsStep()
{
    const Vector3 feet = _rootRigidbody->Owner().GetPosition();
    const Vector3 middle{std::floor(feet.x) + 0.5f, feet.y, std::floor(feet.z) + 0.5f};
    // A corner wall lets him reach a little into its square. Walls around that one would lead him on into the drop.
    if (!HasGround(middle)) return;

    for (const Wall& wall : _walls) {
        const Vector3 probe = middle + wall.direction * wall.distance;
        const bool isEdge = !HasGround(probe);
        if (isEdge) wall.object->SetPosition(probe + offset + wall.direction * GetRoomFor(wall, probe + offset));
        wall.object->SetActive(isEdge);
    }
}

/// Returns how far behind its place a wall has to stand. A wall inside the player would press him against what is solid
/// on his other side, so it keeps behind him until he has left its place.
float PlayerFallingOffCollider::GetRoomFor(const Wall& wall, Vector3 probe) const
{
    const auto along = [&](Vector3 place) { return Dot(place - probe, wall.direction); };
    const float behindHim = along(_rootRigidbody->Owner().GetPosition()) + _capsule->GetRadius() + wall.halfDepth;
    const float now = wall.object->IsActive() ? along(wall.object->GetPosition()) : INFINITY;
    return std::max(0.0f, std::min(behindHim, now));
}

bool PlayerFallingOffCollider::HasGround(Vector3 probe) const
{
    constexpr float above = 1, below = 0.5f; // metres
    return Physics::Raycast({probe + Vector3::up * above, -Vector3::up}, above + below, _layerMask).has_value();
}
