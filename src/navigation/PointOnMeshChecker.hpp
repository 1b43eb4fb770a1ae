#pragma once
#include "engine/math/Vector3.hpp"

class Collider;

struct PointOnMeshChecker {
    /// Whether the collider's surface is near the point: at most 0.1 m above it, or `distanceThreshold` below it.
    static bool IsPointOnMesh(Vector3 point, Collider& mesh, float distanceThreshold);
};
