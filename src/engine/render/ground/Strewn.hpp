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
    std::vector<Thing> watered; ///< replace `things` where a watering has made the ground green; empty without one
};

/// Always the same for the same ground.
std::vector<StrewnPatch> StrewLitter(const Ground& ground);
