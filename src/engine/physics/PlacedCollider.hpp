#pragma once
#include "engine/physics/Shape.hpp"
#include <vector>

class Body;
class Collider;
struct PlacedBody;

/// Squares of the collider grid that something covers; both ends included.
struct GridCells {
    int left = 0, right = -1, near = 0, far = -1; ///< `left` and `right` count along x, `near` and `far` along z
    bool operator==(const GridCells&) const = default;
};

/// What the physics world keeps about a collider.
struct PlacedCollider {
    Collider& collider;
    const std::uint32_t number; ///< colliders are numbered in the order in which they first woke
    bool isOn = false;
    bool isStale = false;     ///< the collider has changed since `shape` was made
    bool isUnchecked = false; ///< the collider has changed since the triggers were last checked
    bool isStanding = false;  ///< the collider is switched on, is solid and has no body
    PlacedBody* body = nullptr;
    GridCells cells{};
    Shape shape{};
};

struct PlacedBody {
    Body& body;
    std::vector<PlacedCollider*> colliders{};
    Vector3 before{}, after{}; ///< where the object stood before and after the last physics step
    Vector3 shown{};           ///< where the object is drawn, between `before` and `after`
    Vector3 lastMove{};        ///< in the last physics step
    float heldFor = 0;         ///< seconds for which something solid has hardly let it go on
    Vector3 heldWish{};        ///< velocity with which it wanted on when that held it
    float aside = 0;           ///< seconds for which it still goes to the right, round that; to the left if less than 0
};
