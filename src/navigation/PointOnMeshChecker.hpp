#pragma once
#include "engine/math/Vector3.hpp"

class Collider;

struct PointOnMeshChecker {
    /// Whether the collider's surface lies between 0.1 m above the point and `distanceThreshold` below it.
    static bool IsPointOnMesh(Vector3 point, Collider& mesh, float distanceThreshold);
};
