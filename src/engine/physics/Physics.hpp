#pragma once
#include "engine/math/Quaternion.hpp"
#include "engine/math/Ray.hpp"
#include "engine/object/LayerMask.hpp"
#include "engine/physics/RayHit.hpp"
#include <optional>
#include <span>

/// Searches all colliders that are switched on, triggers included, at their present poses. Functions that may find
/// several colliders write them into the caller's buffer: what does not fit is left out, and the unused part of the
/// buffer stays as it was.
struct Physics {
    /// The nearest hit. A ray does not hit a collider in which it starts.
    static std::optional<RayHit> Raycast(const Ray& ray, float maxDistance = INFINITY, LayerMask layers = {});
    /// All hits, the nearest first; returns their number.
    static int RaycastAll(const Ray& ray, std::span<RayHit> hits, float maxDistance = INFINITY, LayerMask layers = {});
    /// The nearest hit of a sphere that moves along the ray.
    static std::optional<RayHit> SphereCast(const Ray& ray, float radius, float maxDistance = INFINITY,
                                            LayerMask layers = {});
    static int SphereCastAll(const Ray& ray, float radius, std::span<RayHit> hits, float maxDistance = INFINITY,
                             LayerMask layers = {});

    /// Finds all colliders that reach into the sphere, in the order in which they first woke. Returns their number.
    static int OverlapSphere(Vector3 center, float radius, std::span<Ref<Collider>> found, LayerMask layers = {});
    static int OverlapBox(Vector3 center, Vector3 extents, const Quaternion& rotation, std::span<Ref<Collider>> found,
                          LayerMask layers = {});

    /// Colliders of these two layers pass through each other and raise no trigger events.
    static void IgnoreLayers(int a, int b, bool isIgnored = true);
};
