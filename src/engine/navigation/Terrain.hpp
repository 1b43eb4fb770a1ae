#pragma once
#include "engine/math/Bounds.hpp"
#include <vector>

struct Shape;

/// What a tile of the navigation mesh is built from: a copy of the colliders and links there, so that any thread can
/// work on it.
struct Terrain {
    static constexpr int wall = -1; ///< in place of an area: only stepped over where it is low

    struct Triangle {
        Vector3 a, b, c; ///< clockwise when seen from its front
        int area;
    };
    /// Something upright that nobody can walk in.
    struct Block {
        std::vector<Vector3> outline; ///< convex, at the height of its bottom
        float top;
    };
    struct Link {
        Vector3 start, end;
        bool isTwoWay;
        int area;
    };

    Bounds bounds; ///< triangles that lie wholly outside are left out
    std::vector<Triangle> triangles{};
    std::vector<Block> blocks{};
    std::vector<Link> links{};

    void Add(const Shape& shape, int area);

private:
    void AddColumn(const Shape& shape, int area);
    void Add(const Triangle& triangle);
};
