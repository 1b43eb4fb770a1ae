#pragma once
#include "engine/math/Vector3.hpp"

/// One vine of a group. It has no object of its own.
struct VineData {
    int id = 0;     ///< in the order of placement; saves know it by this
    int idMesh = 0; ///< which of the drawer's models it is
    int health = 0;
    Vector3 position{};   ///< where it is drawn, in the world
    Vector3 distortion{}; ///< from its place in the grid
    Vector3 eulerAngles{};
    Vector3 scale = Vector3::one;

    /// Where it is hit and blocks the way.
    Vector3 Point() const { return position + distortion; }
};
