#include "engine/navigation/NavigationMesh.hpp"
#include "engine/math/Bounds.hpp"
#include <array>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/Recast.h>

namespace {

template <class T, void (*Free)(T*)> struct Freer {
    void operator()(T* pointer) const { Free(pointer); }
};
template <class T, void (*Free)(T*)> using Owned = std::unique_ptr<T, Freer<T, Free>>;

const dtQueryFilter everywhere;

Bounds BoundsOf(const std::vector<Vector3>& points)
{
    Bounds bounds{points.front(), {}};
    for (Vector3 point : points) bounds.Encapsulate(point);
    return bounds;
}

}

NavigationMesh::NavigationMesh(const Settings& settings, const Terrain& terrain)
    : _mesh(nullptr, dtFreeNavMesh), _query(nullptr, dtFreeNavMeshQuery)
{
    if (terrain.corners.empty()) return;
    const float cell = settings.cellSize, cellHeight = cell / 2;
    const int walkableHeight = int(std::ceil(settings.agentHeight / cellHeight));
    const int walkableClimb = int(settings.maxClimb / cellHeight);
    const int walkableRadius = int(std::ceil(settings.agentRadius / cell));
    Bounds bounds = BoundsOf(terrain.corners);
    bounds.Encapsulate(bounds.Max() + Vector3::up * settings.agentHeight);
    const Vector3 low = bounds.Min(), high = bounds.Max();
    int width, depth;
    rcCalcGridSize(&low.x, &high.x, cell, &width, &depth);

    rcContext context(false);
    const Owned<rcHeightfield, rcFreeHeightField> solid(rcAllocHeightfield());
    rcCreateHeightfield(&context, *solid, width, depth, &low.x, &high.x, cell, cellHeight);
    const float steepest = std::cos(settings.maxSlope * degreesToRadians);
    for (std::size_t i = 0; i + 2 < terrain.corners.size(); i += 3) {
        const Vector3* corner = &terrain.corners[i];
        const bool isFlat = Cross(corner[1] - corner[0], corner[2] - corner[0]).Normalized().y > steepest;
        rcRasterizeTriangle(&context, &corner[0].x, &corner[1].x, &corner[2].x,
                            isFlat ? RC_WALKABLE_AREA : RC_NULL_AREA, *solid, walkableClimb);
    }
    rcFilterLowHangingWalkableObstacles(&context, walkableClimb, *solid);
    rcFilterLedgeSpans(&context, walkableHeight, walkableClimb, *solid);
    rcFilterWalkableLowHeightSpans(&context, walkableHeight, *solid);

    const Owned<rcCompactHeightfield, rcFreeCompactHeightfield> open(rcAllocCompactHeightfield());
    rcBuildCompactHeightfield(&context, walkableHeight, walkableClimb, *solid, *open);
    for (const Terrain::Block& block : terrain.blocks) // they are hollow so far
        rcMarkConvexPolyArea(&context, &block.outline[0].x, int(block.outline.size()), block.outline[0].y,
                             block.top - 2 * cellHeight, RC_NULL_AREA, *open);
    rcErodeWalkableArea(&context, walkableRadius, *open);
    rcBuildDistanceField(&context, *open);
    rcBuildRegions(&context, *open, 0, 64, 400);

    const Owned<rcContourSet, rcFreeContourSet> contours(rcAllocContourSet());
    rcBuildContours(&context, *open, 1.3f, 40, *contours);
    const Owned<rcPolyMesh, rcFreePolyMesh> polygons(rcAllocPolyMesh());
    rcBuildPolyMesh(&context, *contours, DT_VERTS_PER_POLYGON, *polygons);
    const Owned<rcPolyMeshDetail, rcFreePolyMeshDetail> heights(rcAllocPolyMeshDetail());
    rcBuildPolyMeshDetail(&context, *polygons, *open, 6 * cell, cellHeight, *heights);
    if (polygons->npolys == 0) return;
    std::fill_n(polygons->flags, polygons->npolys, 1);

    dtNavMeshCreateParams made{};
    made.verts = polygons->verts;
    made.vertCount = polygons->nverts;
    made.polys = polygons->polys;
    made.polyAreas = polygons->areas;
    made.polyFlags = polygons->flags;
    made.polyCount = polygons->npolys;
    made.nvp = polygons->nvp;
    made.detailMeshes = heights->meshes;
    made.detailVerts = heights->verts;
    made.detailVertsCount = heights->nverts;
    made.detailTris = heights->tris;
    made.detailTriCount = heights->ntris;
    made.walkableHeight = settings.agentHeight;
    made.walkableRadius = settings.agentRadius;
    made.walkableClimb = settings.maxClimb;
    made.cs = cell;
    made.ch = cellHeight;
    made.buildBvTree = true;
    std::copy_n(polygons->bmin, 3, made.bmin);
    std::copy_n(polygons->bmax, 3, made.bmax);
    unsigned char* data = nullptr;
    int size = 0;
    if (!dtCreateNavMeshData(&made, &data, &size)) throw std::runtime_error("Too much ground for one navigation mesh");
    _mesh.reset(dtAllocNavMesh());
    _mesh->init(data, size, DT_TILE_FREE_DATA);
    _query.reset(dtAllocNavMeshQuery());
    _query->init(_mesh.get(), 4096);
}

NavigationMesh::~NavigationMesh() = default;

NavigationMesh::Place NavigationMesh::FindPlace(Vector3 point, float maxDistance) const
{
    constexpr float farthest = 1e5f; // metres
    Place place;
    if (!_query) return place;
    for (float reach = 1;; reach *= 4) { // the library looks at every polygon in reach
        reach = std::min({reach, maxDistance, farthest});
        const Vector3 extents = Vector3::one * reach;
        _query->findNearestPoly(&point.x, &extents.x, &everywhere, &place.polygon, &place.point.x);
        if (place.polygon && Distance(place.point, point) <= reach) return place;
        if (reach >= maxDistance || reach >= farthest) return {};
    }
}

std::optional<Vector3> NavigationMesh::NearestPoint(Vector3 point, float maxDistance) const
{
    const Place place = FindPlace(point, maxDistance);
    return place.polygon ? std::optional(place.point) : std::nullopt;
}

NavigationPath NavigationMesh::FindPath(Vector3 from, Vector3 to) const
{
    constexpr float reach = 10; // metres that an end may lie beside the mesh, as things to walk up to do
    const Place start = FindPlace(from, reach), goal = FindPlace(to, reach);
    if (!start.polygon || !goal.polygon) return {};

    std::array<dtPolyRef, 1024> polygons;
    int count = 0;
    _query->findPath(start.polygon, goal.polygon, &start.point.x, &goal.point.x, &everywhere, polygons.data(), &count,
                     int(polygons.size()));
    if (count == 0) return {};
    Vector3 end = goal.point;
    const bool isPartial = polygons[count - 1] != goal.polygon;
    if (isPartial) _query->closestPointOnPoly(polygons[count - 1], &goal.point.x, &end.x, nullptr);

    NavigationPath path{std::vector<Vector3>(256), isPartial};
    _query->findStraightPath(&start.point.x, &end.x, polygons.data(), count, &path.corners[0].x, nullptr, nullptr,
                             &count, int(path.corners.size()));
    path.corners.resize(count);
    return path;
}

Vector3 NavigationMesh::Walk(Vector3 from, Vector3 to) const
{
    const Place start = FindPlace(from, 2);
    if (!start.polygon) return from;
    Vector3 end;
    std::array<dtPolyRef, 16> visited;
    int count = 0;
    _query->moveAlongSurface(start.polygon, &start.point.x, &to.x, &everywhere, &end.x, visited.data(), &count,
                             int(visited.size()));
    return end;
}
