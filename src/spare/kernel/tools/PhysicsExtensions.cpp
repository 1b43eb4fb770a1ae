/*
 * Moves a body over a surface by casting a ray from its next place and setting it down on the hit.
 * Both movers share this ray and the height above the surface; they differ in how they turn the
 * body.
 */
#include "spare/kernel/tools/PhysicsExtensions.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"
#include "engine/time/Time.hpp"
#include "kernel/space/VectorUtilities.hpp"

static constexpr float glideHeight = 0.5f; ///< metres above the surface
static constexpr float blockRadius = 0.1f; ///< metres

std::optional<RayHit> PhysicsExtensions::GetRaycastDownAtNewPosition(const Body& body, Vector3 movementDirection,
                                                                     float speed, LayerMask colliderLayer,
                                                                     std::optional<LayerMask> blockLayer)
{
    const SceneObject& object = body.Owner();
    // The direction is not normalized, so its length scales the speed.
    const Vector3 next = object.GetPosition() + movementDirection * speed * Time::Delta();
    Ref<Collider> block;
    // Room for one hit is enough, because only the presence of an obstacle matters. The check
    // covers the next place, not the way to it.
    if (blockLayer && Physics::OverlapSphere(next, blockRadius, {&block, 1}, *blockLayer) > 0) return std::nullopt;
    // Casts along the body's own down, not the world's, so a tilted body keeps to its slope.
    return Physics::Raycast({next, -object.Up()}, INFINITY, colliderLayer);
}

void PhysicsExtensions::MoveRigidbodyAlongCollider(Body& body, Vector3 movementDirection, float speed,
                                                   LayerMask colliderLayer, std::optional<LayerMask> blockLayer)
{
    const auto hit = GetRaycastDownAtNewPosition(body, movementDirection, speed, colliderLayer, blockLayer);
    if (!hit) return;
    // Replaces the whole rotation, so a heading set elsewhere does not last.
    body.Owner().SetRotation(Quaternion::FromTo(Vector3::up, hit->normal));
    body.Owner().SetPosition(hit->point + hit->normal * glideHeight);
}

bool PhysicsExtensions::MoveRigidbodyAlongColliderWithDamping(Body& body, Vector3 movementDirection, float speed,
                                                              Vector3& refDampedEuler, float smoothTime,
                                                              LayerMask colliderLayer,
                                                              std::optional<LayerMask> blockLayer)
{
    const auto hit = GetRaycastDownAtNewPosition(body, movementDirection, speed, colliderLayer, blockLayer);
    if (!hit) return false;
    const Vector3 target = Quaternion::FromTo(Vector3::up, hit->normal).ToEuler();
    const Vector3 now = body.Owner().GetRotation().ToEuler();
    body.Owner().SetRotation(
        Quaternion::Euler(VectorUtilities::SmoothDampEulerAngle(now, target, refDampedEuler, smoothTime)));
    // Only the rotation is smoothed; the position jumps to the surface at once. The next ray
    // follows the tilt reached so far.
    body.Owner().SetPosition(hit->point + hit->normal * glideHeight);
    return true;
}

bool PhysicsExtensions::IsInsideCollider(const Collider& collider, Vector3 point)
{
    // Relies on `ClosestPoint` returning a point inside the collider unchanged. The limit is a
    // squared length, so it allows a distance of 0.00001 metres, and points on the surface count
    // as inside.
    return (collider.ClosestPoint(point) - point).SquaredLength() < 1e-10f;
}
