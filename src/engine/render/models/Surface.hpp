#pragma once
#include "engine/math/Vector3.hpp"
#include <cstdint>
#include <vector>

enum class Detail { Full, Coarse };

/// Corners and triangles of one shape. A triangle faces the way in which its corners' normals point, so the order of
/// its corners doesn't matter.
struct Surface {
    static constexpr float byHeight = -1; ///< means a value that rises from 0 at the lowest corner to 1 at the highest

    struct Corner {
        Vector3 position, normal;
        float tone = byHeight; ///< 0 = the shape's colour, 1 = its upper colour
        float sway = byHeight;
        float brightness = 1;
    };
    std::vector<Corner> corners;
    std::vector<std::uint32_t> indices;
    bool isTwoSided = false;

    std::uint32_t Add(Vector3 position, Vector3 normal)
    {
        corners.push_back({position, normal});
        return std::uint32_t(corners.size() - 1);
    }
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
    void AddQuad(std::uint32_t a, std::uint32_t b, std::uint32_t c, std::uint32_t d)
    {
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);
    }
};
