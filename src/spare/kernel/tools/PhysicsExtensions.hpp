#pragma once
#include "engine/physics/Physics.hpp"

class Body;

class PhysicsExtensions {
public:
    /// What lies below the place where the body would be after this frame; none as well when `blockLayer` is in the
    /// way.
    static std::optional<RayHit> GetRaycastDownAtNewPosition(const Body& body, Vector3 movementDirection, float speed,
                                                             LayerMask colliderLayer,
                                                             std::optional<LayerMask> blockLayer = {});
    /// Glides half a metre above a surface, upright on it. Without a surface it stays.
    static void MoveRigidbodyAlongCollider(Body& body, Vector3 movementDirection, float speed, LayerMask colliderLayer,
                                           std::optional<LayerMask> blockLayer = {});
    /// Glides, too, but turns softly. `refDampedEuler` is kept by the caller. False when it stays.
    static bool MoveRigidbodyAlongColliderWithDamping(Body& body, Vector3 movementDirection, float speed,
                                                      Vector3& refDampedEuler, float smoothTime,
                                                      LayerMask colliderLayer,
                                                      std::optional<LayerMask> blockLayer = {});
    static bool IsInsideCollider(const Collider& collider, Vector3 point);
};
