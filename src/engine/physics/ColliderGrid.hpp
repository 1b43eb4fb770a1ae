#pragma once
#include "engine/physics/PlacedCollider.hpp"

/// Finds colliders by their bounds. Worlds are flat, so the grid consists of squares on the ground.
class ColliderGrid {
public:
    /// Adds a collider, or sorts it in again after its shape has changed.
    void Place(PlacedCollider& collider);
    void Remove(PlacedCollider& collider);

    using Found = std::vector<PlacedCollider*>;
    /// Adds to `found` all colliders whose bounds touch `bounds`, in any order.
    void FindNear(const Bounds& bounds, Found& found) const;
    /// Adds to `found` all colliders whose bounds a sphere meets on its way along the ray, and some near misses.
    void FindAlong(const Ray& ray, float radius, float maxDistance, Found& found) const;

private:
    static constexpr int side = 64;      ///< number of squares along each side of the grid; must be a power of two
    static constexpr float cellSize = 4; ///< metres
    static constexpr int maxCells = 32;  ///< a collider that covers more squares than this is kept in `_large`

    struct Entry {
        Vector3 min, max;
        PlacedCollider* collider;
    };
    using Cell = std::vector<Entry>;

    static int CellOf(float place)
    {
        const float cells = std::clamp(place, -1e8f, 1e8f) / cellSize;
        return int(cells) - (cells < float(int(cells))); // rounds down; std::floor would be a call on older processors
    }
    /// Squares that are 256 metres apart share one list, so a world may have any size.
    static std::size_t IndexOf(int x, int z) { return (z & (side - 1)) * side + (x & (side - 1)); }
    template <class Visit> void VisitCells(const GridCells& cells, const Visit& visit);

    std::vector<Cell> _cells{side * side};
    Cell _large;
    Bounds _reach; ///< bounds of everything that was ever in the grid
};
