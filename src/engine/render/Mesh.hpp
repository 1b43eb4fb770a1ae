#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/math/Color.hpp"
#include <vector>

/// One corner of a model. Light is computed for each vertex, and only the sun's shadow for each pixel.
struct Vertex {
    Vector3 position, normal;
    Color color;     ///< alpha is unused
    float shade = 1; ///< baked: 0 = closed in on all sides, 1 = open
    float gloss = 0; ///< 0 to 1
    float glow = 0;  ///< 0 to 1; glowing things take no light
    float sway = 0;  ///< 0 = stands still in the wind, 1 = tip of a leaf
    int joint = 0;   ///< which of the model's joints carries it
};

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices; ///< three for each triangle, clockwise when seen from its front
    Bounds bounds;
};
