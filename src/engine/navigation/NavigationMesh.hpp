#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/navigation/NavigationTile.hpp"
#include <map>
#include <memory>

class dtNavMesh;
class dtNavMeshQuery;

/// The places where agents can stand, as polygons. The mesh only covers the tiles that it was given, and its heights
/// are rough.
class NavigationMesh {
public:
    struct Place {
        unsigned polygon;
        Vector3 point;
    };

    explicit NavigationMesh(float tileSize);
    ~NavigationMesh();

    /// Puts a tile in place of the old one. Every `Place` that was found before becomes invalid.
    void SetTile(NavigationTile tile, NavigationTile::Data data);
    bool HasTile(NavigationTile tile) const { return _tiles.contains(tile); }

    /// The nearest place on the mesh. A large `reach` is slow, as every polygon within it is looked at.
    std::optional<Place> FindPlace(Vector3 point, float reach, NavigationFilter filter) const;
    NavigationPath FindPath(const Place& start, const Place& goal, NavigationFilter filter) const;
    bool MeetsEdge(const Place& start, Vector3 to, NavigationFilter filter) const;
    /// Returns where a walk towards `to` arrives: it goes straight on, and along the border where the mesh ends.
    Vector3 Walk(const Place& start, Vector3 to, NavigationFilter filter) const;

private:
    /// The point of the mesh at which a straight walk arrives. None when an edge of the mesh is in the way.
    std::optional<Vector3> GoStraight(const Place& start, Vector3 to, NavigationFilter filter) const;

    std::map<NavigationTile, NavigationTile::Data> _tiles; ///< `_mesh` reads and changes them in place
    std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> _mesh;
    std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> _query;
};
