/*
 * Casts a ray down onto one collider and compares the hit's distance from the point.
 */
#include "navigation/PointOnMeshChecker.hpp"
#include "engine/physics/Collider.hpp"

bool PointOnMeshChecker::IsPointOnMesh(Vector3 point, Collider& mesh, float distanceThreshold)
{
    constexpr float lift = 0.1f, farthest = 100; // metres
    // Starting above the point lets a surface level with it, or slightly higher, be hit.
    const auto hit = mesh.Raycast({point + Vector3::up * lift, -Vector3::up}, farthest);
    return hit && Distance(hit->point, point) <= distanceThreshold;
}
