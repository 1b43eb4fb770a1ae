#pragma once
#include "engine/math/Vector3.hpp"
#include <array>
#include <vector>

/// Ball of radius 1, made of evenly spread triangles.
struct Globe {
    std::vector<Vector3> points;
    std::vector<std::array<int, 3>> triangles;

    /// `fineness` 1, 2 or 3: 20, 80 or 320 triangles.
    static const Globe& Get(int fineness);
};
