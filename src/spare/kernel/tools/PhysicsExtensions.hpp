#pragma once
#include "engine/physics/Physics.hpp"

class Body;

class PhysicsExtensions {
public:
    /// The surface below the place where the body would be after this frame. None if there is no surface, or if
    /// something on `blockLayer` is in the way.
    static std::optional<RayHit> GetRaycastDownAtNewPosition(const Body& body, Vector3 movementDirection, float speed,
                                                             LayerMask colliderLayer,
                                                             std::optional<LayerMask> blockLayer = {});
    /// Moves the body along a surface, half a metre above it, and tilts the body like the surface. Without a surface
    /// the body does not move.
    static void MoveRigidbodyAlongCollider(Body& body, Vector3 movementDirection, float speed, LayerMask colliderLayer,
                                           std::optional<LayerMask> blockLayer = {});
    /// Like `MoveRigidbodyAlongCollider`, but turns the body smoothly. The caller keeps `refDampedEuler` between calls.
    /// False if the body does not move.
    static bool MoveRigidbodyAlongColliderWithDamping(Body& body, Vector3 movementDirection, float speed,
                                                      Vector3& refDampedEuler, float smoothTime,
                                                      LayerMask colliderLayer,
                                                      std::optional<LayerMask> blockLayer = {});
    static bool IsInsideCollider(const Collider& collider, Vector3 point);
};
