#pragma once
#include "engine/physics/Shape.hpp"
#include <vector>

/// What a tile of the navigation mesh is built from: copies of its colliders and links, so that any thread can build
/// it.
struct Terrain {
    static constexpr int wall = -1; ///< used as an `area`: nobody can walk on it, only step over it where it is low

    struct Solid {
        Shape shape; ///< its mesh is shared, not copied, as meshes never change
        int area;
    };
    struct Triangle {
        Vector3 a, b, c; ///< clockwise when seen from its front
        int area;
    };
    /// The inside of an upright solid, where nobody can walk.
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

    /// A copy in which `triangles` and `blocks` also hold the surfaces of all `solids`. Slow, so don't call this on the
    /// main thread.
    Terrain Triangulated() const;

private:
    void Add(const Shape& shape, int area);
    void AddColumn(const Shape& shape, int area);
    void Add(const Triangle& triangle);
};
