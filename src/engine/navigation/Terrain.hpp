#pragma once
#include "engine/physics/Shape.hpp"
#include <vector>

/// What a tile of the navigation mesh is built from: a copy of the colliders and links there, so that any thread can
/// work on it.
struct Terrain {
    static constexpr int wall = -1; ///< in place of an area: cannot be walked on, only stepped over where it is low

    struct Solid {
        Shape shape; ///< shares its mesh, which never changes
        int area;
    };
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
    std::vector<Solid> solids{};
    std::vector<Link> links{};
    std::vector<Triangle> triangles{};
    std::vector<Block> blocks{};

    /// A copy in which `triangles` and `blocks` also hold the surfaces of all `solids`. There can be many thousands of
    /// triangles, so call this on another thread than the main one.
    Terrain Triangulated() const;

private:
    void Add(const Shape& shape, int area);
    void AddColumn(const Shape& shape, int area);
    void Add(const Triangle& triangle);
};
