#pragma once
#include "engine/physics/PlacedCollider.hpp"

/// Finds colliders by their bounds. Worlds are flat, so it sorts them into squares on the ground. The pattern of
/// squares repeats itself, so a world may have any size.
class ColliderGrid {
public:
    /// Takes in a collider that is new, or has another shape than before.
    void Place(PlacedCollider& collider);
    void Remove(PlacedCollider& collider);

    using Found = std::vector<PlacedCollider*>;
    /// Adds all colliders whose bounds touch these to `found`, in no order.
    void FindNear(const Bounds& bounds, Found& found) const;
    /// Adds all colliders whose bounds a sphere meets on its way along the ray, and some that it narrowly misses.
    void FindAlong(const Ray& ray, float radius, float maxDistance, Found& found) const;

private:
    static constexpr int side = 64;      ///< squares until the pattern repeats itself: a power of two
    static constexpr float cellSize = 4; ///< metres
    static constexpr int maxCells = 32;  ///< what covers more is kept apart

    struct Entry {
        Vector3 min, max;
        PlacedCollider* collider;
    };
    using Cell = std::vector<Entry>;

    static int CellOf(float place)
    {
        const float cells = std::clamp(place, -1e8f, 1e8f) / cellSize;
        return int(cells) - (cells < float(int(cells))); // rounded down; std::floor is a call on older processors
    }
    static std::size_t IndexOf(int x, int z) { return (z & (side - 1)) * side + (x & (side - 1)); }
    template <class Visit> void VisitCells(const GridCells& cells, const Visit& visit);

    std::vector<Cell> _cells{side * side};
    Cell _large;
    Bounds _reach; ///< holds everything that was ever in the grid
};
