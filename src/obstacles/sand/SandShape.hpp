#pragma once
#include "engine/object/Describe.hpp"
#include "obstacles/sand/HeightMap.hpp"

/// The shape of a dune, as a designer describes it. Keep the outline at least a pixel away from the borders of the
/// patch, because sand that touches a border gets no wall there.
struct SandShape {
    std::vector<Vector2> outline; ///< the edge of the dune, in metres from the patch's corner; empty = no dune
    float rim = 0.8f;             ///< metres from the foot to the full height
    float bumps = 0.3f;           ///< how deep the dips between the crests are, as a share of the height
    int seed = 0;                 ///< random seed of the bumps
    DESCRIBED(SandShape);

    bool IsEmpty() const { return outline.empty(); }
    /// `stretch`: how many metres of the shape are drawn on one metre of the map.
    HeightMap Draw(Vector2 stretch = {1, 1}) const;
};
