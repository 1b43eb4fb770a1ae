#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/math/Color.hpp"
#include <vector>

/// One corner of a model. Light is computed for each vertex, and only the sun's shadow for each pixel.
struct Vertex {
    Vector3 position, normal;
    Color color;     ///< its alpha is not used
    float shade = 1; ///< 0 = other parts close this corner in on all sides, 1 = it is open
    float gloss = 0; ///< 0 to 1
    float glow = 0;  ///< 0 to 1; at 1, neither sun nor shadow changes the colour
    float sway = 0;  ///< 0 = stands still in the wind, 1 = tip of a leaf
    int joint = 0;   ///< index of the model's joint that carries this corner
};

struct Mesh {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices; ///< three for each triangle, clockwise when seen from its front
    Bounds bounds;
};
