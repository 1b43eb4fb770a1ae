#pragma once
#include "engine/object/Describe.hpp"
#include "obstacles/sand/HeightMap.hpp"

/// A dune as a designer describes it. Walls stand only between sand and no sand, so its outline keeps a pixel away from
/// the borders of its patch.
struct SandShape {
    std::vector<Vector2> outline; ///< of its foot: metres from the patch's corner; empty = no dune
    float rim = 0.8f;             ///< metres from the foot to the full height
    float bumps = 0.3f;           ///< how far its back sinks between the crests, as a share of the height
    int seed = 0;                 ///< of the bumps
    DESCRIBED(SandShape);

    bool IsEmpty() const { return outline.empty(); }
    /// `stretch`: how many metres of the shape fall on one of the map.
    HeightMap Draw(Vector2 stretch = {1, 1}) const;
};
