#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/LayerMask.hpp"
#include <vector>

/// What a navigation mesh is built from: a copy of all colliders that stand still, so that any thread can work on it.
struct Terrain {
    /// Something upright that nobody can walk in.
    struct Block {
        std::vector<Vector3> outline; ///< convex, at the height of its bottom
        float top;
    };
    std::vector<Vector3> corners; ///< three a triangle, clockwise when seen from its front
    std::vector<Block> blocks;

    static Terrain Collect(LayerMask layers);
    /// The point, set down on the terrain of the scene, if that lies a little above or below.
    static Vector3 SetDown(Vector3 point, LayerMask layers);
};
