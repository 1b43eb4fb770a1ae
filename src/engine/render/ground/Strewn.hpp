#pragma once
#include "engine/render/Material.hpp"
#include "engine/render/ground/Ground.hpp"

/// The litter on one square of a ground, in the world.
struct StrewnPatch {
    struct Thing {
        const Model* model;
        Matrix4 pose;
        Material::Change look;
    };
    Bounds bounds;
    std::vector<Thing> things;
    std::vector<Thing> watered; ///< drawn instead of `things` where watering has made the ground green
};

/// Lays out the litter of a ground, always in the same way.
std::vector<StrewnPatch> StrewLitter(const Ground& ground);
