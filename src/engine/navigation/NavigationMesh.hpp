#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/navigation/Terrain.hpp"
#include <memory>

class dtNavMesh;
class dtNavMeshQuery;

/// The places where agents can stand, as polygons. Its heights are rough.
class NavigationMesh {
public:
    struct Settings {
        float agentRadius, agentHeight, maxClimb, cellSize; ///< metres
        float maxSlope;                                     ///< degrees
    };
    /// Takes up to a second for a large scene; works on any thread.
    NavigationMesh(const Settings& settings, const Terrain& terrain);
    ~NavigationMesh();

    std::optional<Vector3> NearestPoint(Vector3 point, float maxDistance) const;
    NavigationPath FindPath(Vector3 from, Vector3 to) const;
    /// As far along the straight way as the mesh reaches, then along its border.
    Vector3 Walk(Vector3 from, Vector3 to) const;

private:
    struct Place {
        unsigned polygon = 0; ///< 0 = none
        Vector3 point;
    };
    Place FindPlace(Vector3 point, float maxDistance) const;

    std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> _mesh;
    std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> _query;
};
