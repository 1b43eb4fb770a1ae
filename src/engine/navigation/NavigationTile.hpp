#pragma once
#include "engine/navigation/Terrain.hpp"
#include <compare>

/// One square of a navigation mesh.
struct NavigationTile {
    static constexpr int cells = 64;         ///< along each side
    static constexpr int linkFlag = 1 << 15; ///< marks links in the mesh's flags; each lower bit stands for an area

    struct Settings {
        float agentRadius, agentHeight, maxClimb, cellSize; ///< metres
        float maxSlope;                                     ///< degrees

        float TileSize() const { return cells * cellSize; }
        /// Width, in cells, of the strip around a tile that also influences the tile.
        int Border() const { return int(std::ceil(agentRadius / cellSize)) + 3; }
    };
    /// The tile's polygons, as `NavigationMesh` needs them; empty where nobody can stand.
    using Data = std::vector<unsigned char>;

    int x = 0, z = 0;
    auto operator<=>(const NavigationTile&) const = default;

    /// The space whose contents influence the tile: the tile with its border, over the whole height of the world.
    Bounds GetBounds(const Settings& settings) const;
    /// Takes a few milliseconds; works on any thread.
    Data Build(const Settings& settings, const Terrain& terrain) const;
};
