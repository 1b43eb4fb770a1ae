#pragma once
#include "engine/math/Vector3.hpp"

class Collider;

struct PointOnMeshChecker {
    /// Whether the collider's surface lies straight below the point, or a hand above it, and within the distance.
    static bool IsPointOnMesh(Vector3 point, Collider& mesh, float distanceThreshold);
};
