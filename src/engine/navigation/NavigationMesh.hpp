#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/navigation/NavigationTile.hpp"
#include <map>
#include <memory>

class dtNavMesh;
class dtNavMeshQuery;

/// The places where agents can stand, as polygons, as far as it has been given tiles. Its heights are rough.
class NavigationMesh {
public:
    struct Place {
        unsigned polygon;
        Vector3 point;
    };

    explicit NavigationMesh(float tileSize);
    ~NavigationMesh();

    /// Replaces the tile that is there. A `Place` that was found before is of no use any more.
    void SetTile(NavigationTile tile, NavigationTile::Data data);
    bool HasTile(NavigationTile tile) const { return _tiles.contains(tile); }

    /// The nearest place on the mesh. Looks at every polygon in reach.
    std::optional<Place> FindPlace(Vector3 point, float reach, NavigationFilter filter) const;
    NavigationPath FindPath(const Place& start, const Place& goal, NavigationFilter filter) const;
    bool MeetsEdge(const Place& start, Vector3 to, NavigationFilter filter) const;
    /// Goes the straight way as far as the mesh reaches, then along its border.
    Vector3 Walk(const Place& start, Vector3 to, NavigationFilter filter) const;

private:
    /// Where the straight way arrives; none when it meets an edge.
    std::optional<Vector3> GoStraight(const Place& start, Vector3 to, NavigationFilter filter) const;

    std::map<NavigationTile, NavigationTile::Data> _tiles; ///< the library works in them
    std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> _mesh;
    std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> _query;
};
