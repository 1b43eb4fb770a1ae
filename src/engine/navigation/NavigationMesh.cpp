/*
 * Wraps a Detour mesh made of tiles and answers questions about places, ways and straight walks on
 * it. Tiles come in through `SetTile`, and their bytes stay in `_tiles` because Detour only points
 * at them. A search starts from a `Place`, a point together with its polygon, which `FindPlace`
 * supplies. `FindPath` first finds a chain of polygons, then draws corners through it, and finally
 * uses `GoStraight` to drop those that aren't needed.
 */
#include "engine/navigation/NavigationMesh.hpp"
#include <array>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <stdexcept>

static dtQueryFilter ToDetour(NavigationFilter filter)
{
    dtQueryFilter made;
    // Detour admits a polygon that shares a bit with the include flags and none with the exclude
    // flags. The link bit is masked out, since `areas` may have all bits set and that bit alone
    // should admit nothing.
    made.setIncludeFlags(filter.areas & (NavigationTile::linkFlag - 1));
    made.setExcludeFlags(filter.usesLinks ? 0 : NavigationTile::linkFlag);
    return made;
}

NavigationMesh::NavigationMesh(float tileSize)
    : _mesh(dtAllocNavMesh(), dtFreeNavMesh), _query(dtAllocNavMeshQuery(), dtFreeNavMeshQuery)
{
    // 2048 is 2 to the 11th, so each takes 11 bits. With 32-bit references Detour needs the other
    // 10 for itself: to double one limit, halve the other.
    constexpr int maxTiles = 2048, maxPolygons = 2048; // their numbers share 22 bits
    const dtNavMeshParams layout{{0, 0, 0}, tileSize, tileSize, maxTiles, maxPolygons};
    _mesh->init(&layout);
    _query->init(_mesh.get(), 4096);
}

NavigationMesh::~NavigationMesh() = default;

void NavigationMesh::SetTile(NavigationTile tile, NavigationTile::Data data)
{
    // Detour refuses a tile where one already lies. The old one must also go before the next line
    // frees the bytes that it points at.
    if (const dtTileRef old = _mesh->getTileRefAt(tile.x, tile.z, 0)) _mesh->removeTile(old, nullptr, nullptr);
    NavigationTile::Data& kept = _tiles[tile] = std::move(data);
    // The flags are 0, so Detour does not free the bytes. Empty data leaves the tile without
    // ground.
    if (!kept.empty() && dtStatusFailed(_mesh->addTile(kept.data(), int(kept.size()), 0, 0, nullptr)))
        throw std::runtime_error("Too much ground for one navigation mesh");
}

std::optional<NavigationMesh::Place> NavigationMesh::FindPlace(Vector3 point, float reach,
                                                               NavigationFilter filter) const
{
    const dtQueryFilter allowed = ToDetour(filter);
    const Vector3 extents = Vector3::one * reach;
    Place place{};
    _query->findNearestPoly(&point.x, &extents.x, &allowed, &place.polygon, &place.point.x);
    // Detour searches a box, whose corners lie farther away than `reach`: with a reach of 1, up to
    // 1.73.
    if (!place.polygon || Distance(place.point, point) > reach) return {};
    return place;
}

NavigationPath NavigationMesh::FindPath(const Place& start, const Place& goal, NavigationFilter filter) const
{
    const dtQueryFilter allowed = ToDetour(filter);
    std::array<dtPolyRef, 1024> polygons;
    int count = 0;
    _query->findPath(start.polygon, goal.polygon, &start.point.x, &goal.point.x, &allowed, polygons.data(), &count,
                     int(polygons.size()));
    if (count == 0) return {};
    // A way that is cut short, by a gap or by the room for 1024 polygons, ends in another polygon
    // than the goal's.
    NavigationPath path{.isPartial = polygons[count - 1] != goal.polygon};
    Vector3 end = goal.point;
    // The corners are drawn inside the chain, so the end has to lie on its last polygon.
    if (path.isPartial) _query->closestPointOnPoly(polygons[count - 1], &goal.point.x, &end.x, nullptr);

    Vector3 linkStart, linkEnd; // of a link that the way begins with
    // This succeeds only if the second polygon is a link; the first one tells from which side it
    // is entered.
    const bool beginsWithLink =
        count > 1 &&
        dtStatusSucceed(_mesh->getOffMeshConnectionPolyEndPoints(polygons[0], polygons[1], &linkStart.x, &linkEnd.x));

    constexpr int maxCorners = 256;
    std::array<Vector3, maxCorners> corners;
    std::array<unsigned char, maxCorners> kinds;
    std::array<dtPolyRef, maxCorners> entered;
    // `count` goes in as the number of polygons and comes out as the number of corners.
    _query->findStraightPath(&start.point.x, &end.x, polygons.data(), count, &corners[0].x, kinds.data(),
                             entered.data(), &count, maxCorners);

    // The search goes from polygon to polygon, which leaves corners where tiles meet on open ground.
    const auto startsLink = [&](int i) {
        // For someone who stands apart from the link, corner 1 would be its start and not its end.
        const bool standsAtIt = i == 0 && beginsWithLink && corners[1] == linkEnd; // then it isn't marked
        return standsAtIt || (kinds[i] & DT_STRAIGHTPATH_OFFMESH_CONNECTION) != 0;
    };
    const auto sees = [&](int from, int to) {
        constexpr float sameFloor = 1; // metres
        // The ray ignores height and may arrive on a floor above or below, so the place of arrival
        // is compared with the corner.
        const auto arrival = GoStraight({entered[from], corners[from]}, corners[to], filter);
        return arrival && Distance(*arrival, corners[to]) < sameFloor;
    };
    for (int i = 0, last = 0; i < count; ++i) {
        // A corner goes if the last one kept sees the one after it: of 0, 1, 2, 3 in a line, 0 and
        // 3 remain. Both ends of a link stay. The order matters: the first two tests keep `i - 1`
        // and `i + 1` within the corners.
        const bool isNeeded = i == 0 || i + 1 == count || startsLink(i) || startsLink(i - 1) || !sees(last, i + 1);
        if (!isNeeded) continue;
        // The index counts the corners that were kept, not `i`, so it is taken before the corner
        // is added.
        if (startsLink(i) && i + 1 < count) path.links.push_back(path.corners.size());
        path.corners.push_back(corners[i]);
        last = i;
    }
    return path;
}

bool NavigationMesh::MeetsEdge(const Place& start, Vector3 to, NavigationFilter filter) const
{
    return !GoStraight(start, to, filter);
}

std::optional<Vector3> NavigationMesh::GoStraight(const Place& start, Vector3 to, NavigationFilter filter) const
{
    const dtQueryFilter allowed = ToDetour(filter);
    std::array<dtPolyRef, 256> visited;
    int count = 0;
    float share = 0;
    Vector3 normal, arrival;
    _query->raycast(start.polygon, &start.point.x, &to.x, &allowed, &share, &normal.x, visited.data(), &count,
                    int(visited.size()));
    // Without a wall in the way Detour sets `share` to a huge number; below 1 the ray has hit one.
    if (share < 1 || count == 0) return {};
    _query->closestPointOnPoly(visited[count - 1], &to.x, &arrival.x, nullptr);
    return arrival;
}

Vector3 NavigationMesh::Walk(const Place& start, Vector3 to, NavigationFilter filter) const
{
    const dtQueryFilter allowed = ToDetour(filter);
    Vector3 end = start.point;
    std::array<dtPolyRef, 16> visited;
    int count = 0;
    _query->moveAlongSurface(start.polygon, &start.point.x, &to.x, &allowed, &end.x, visited.data(), &count,
                             int(visited.size()));
    // `moveAlongSurface` does not fit the height to the ground, so it is looked up in the last
    // polygon visited.
    if (count > 0) _query->getPolyHeight(visited[count - 1], &end.x, &end.y);
    return end;
}
