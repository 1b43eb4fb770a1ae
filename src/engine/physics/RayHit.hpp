#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Ref.hpp"

class Collider;

/// Where a ray or a swept sphere met a collider.
struct RayHit {
    Ref<Collider> collider;
    Vector3 point, normal; ///< `normal` is that of the surface; its length is 1
    float distance = 0;    ///< metres along the ray, to `point` or to the sphere's centre
};
