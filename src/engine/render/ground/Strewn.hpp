#pragma once
#include "engine/render/Material.hpp"
#include "engine/render/ground/Ground.hpp"
#include <random>

/// The litter on one square of a ground, in the world.
struct StrewnPatch {
    struct Thing {
        const Model* model;
        Matrix4 pose;
        Material::Change look;
    };
    Rect texels; ///< its square of the ground's `CoverMap`
    Bounds bounds;
    bool isOutdated = false; ///< the ground has changed there since
    std::minstd_rand random; ///< as it is before the first thing, so that strewn anew they lie as before
    std::vector<Thing> things = {};
    std::vector<Thing> watered = {}; ///< drawn instead of `things` where watering has made the ground green

    /// Lays out what suits the ground as it is now. Gives the chance for the next square.
    std::minstd_rand Strew(const Ground& ground);
};

/// Lays out the litter of a ground, always in the same way.
std::vector<StrewnPatch> StrewLitter(const Ground& ground);
