#pragma once
#include "engine/math/Vector3.hpp"

class Collider;

struct PointOnMeshChecker {
    /// Whether the collider's surface is straight below the point, at most `distanceThreshold` away. It may also lie up
    /// to 0.1 m above the point.
    static bool IsPointOnMesh(Vector3 point, Collider& mesh, float distanceThreshold);
};
