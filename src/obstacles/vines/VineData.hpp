#pragma once
#include "engine/math/Vector3.hpp"

/// One vine of a group. It has no object of its own.
struct VineData {
    int id = 0;     ///< vines are numbered in the order in which they are placed; saves refer to them by this number
    int idMesh = 0; ///< index of the vine's model in `VineDrawMesh`
    int health = 0;
    Vector3 position{};   ///< where the vine is drawn, in the world
    Vector3 distortion{}; ///< the vine's offset from the grid
    Vector3 eulerAngles{};
    Vector3 scale = Vector3::one;

    /// Where the vine can be hit and blocks the way: beside the place where it is drawn, but so little that the player
    /// does not notice.
    Vector3 Point() const
    {
        constexpr float unnoticed = 0.2f; // metres
        return position + distortion.Clamped(unnoticed);
    }
};
