/*
 * Turns the triangles of one tile into a block of Detour data by way of Recast. They are drawn
 * into a grid of cells, the room above them is cut down by the volume, the blocks and the radius
 * of the agent, and the rest becomes regions, contours and polygons, packed together with the
 * links. Each step reads what the step before it left in the builder's members, so their order is
 * fixed. A tile without triangles or polygons gives empty data.
 */
#include "engine/navigation/NavigationTile.hpp"
#include "engine/navigation/Navigation.hpp"
#include <memory>
#include <recastnavigation/DetourAlloc.h>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>
#include <stdexcept>

namespace {

template <class T, void (*Free)(T*)> struct Freer {
    void operator()(T* pointer) const { Free(pointer); }
};
template <class T, void (*Free)(T*)> using Owned = std::unique_ptr<T, Freer<T, Free>>;

/// The steps from triangles to polygons. The library counts areas from 1, and of two on one spot the greater holds.
class TileBuilder {
public:
    TileBuilder(NavigationTile tile, const NavigationTile::Settings& settings, const Terrain& terrain)
        : _tile(tile), _settings(settings), _terrain(terrain)
    {}

    NavigationTile::Data Build()
    {
        FillCells();
        FindRoom();
        MakePolygons();
        return _polygons->npolys > 0 ? Pack() : NavigationTile::Data();
    }

private:
    static constexpr unsigned char forbidden = RC_WALKABLE_AREA;

    void FillCells()
    {
        float lowest = INFINITY, highest = -INFINITY;
        for (const auto& [a, b, c, area] : _terrain.triangles) {
            lowest = std::min({lowest, a.y, b.y, c.y});
            highest = std::max({highest, a.y, b.y, c.y});
        }
        Vector3 low = _tile.GetBounds(_settings).Min(), high = _tile.GetBounds(_settings).Max();
        low.y = std::floor(lowest - 1); // whole metres, so that neighbours round their heights alike
        high.y = highest + _settings.agentHeight;
        const int side = NavigationTile::cells + 2 * _settings.Border();
        rcCreateHeightfield(&_context, *_solid, side, side, &low.x, &high.x, _cell, _cellHeight);

        const float steepest = std::cos(_settings.maxSlope * degreesToRadians);
        for (const auto& [a, b, c, area] : _terrain.triangles) {
            // The upward part of a unit normal is the cosine of the slope: a limit of 45 degrees
            // gives 0.71, and a slope of 30 with 0.87 passes. A face that looks down is negative
            // and fails.
            const bool isFlat = Cross(b - a, c - a).Normalized().y > steepest;
            const int number = area == NavigationArea::notWalkable ? forbidden : area + 1;
            // Steep faces are drawn as well, since they still block the way. Area 0 becomes number
            // 1, because 0 means not walkable to the library.
            rcRasterizeTriangle(&_context, &a.x, &b.x, &c.x, isFlat ? number : RC_NULL_AREA, *_solid, _climb);
        }
        // This filter makes low steps walkable and has to come first: after the others, it could
        // bring back cells that they had ruled out.
        rcFilterLowHangingWalkableObstacles(&_context, _climb, *_solid);
        rcFilterLedgeSpans(&_context, _height, GetClimbOver(2), *_solid); // it compares the neighbours on both sides
        rcFilterWalkableLowHeightSpans(&_context, _height, *_solid);
    }

    /// How many cells upwards an agent may get on so many cells of the way: a step, or the steepest slope.
    int GetClimbOver(int cells) const
    {
        constexpr float steepest = 89, rounding = 1e-3f;
        const float rise = float(cells) * _cell * std::tan(std::min(_settings.maxSlope, steepest) * degreesToRadians);
        // Two cells of 0.2 metres at 45 degrees rise 0.4, which is 4 cells of height. Without
        // `rounding`, a tiny error above 4 would give 5.
        return std::max(_climb, int(std::ceil(rise / _cellHeight - rounding)));
    }

    void FindRoom()
    {
        rcBuildCompactHeightfield(&_context, _height, GetClimbOver(1), *_solid, *_open);
        // Forbidden cells keep their own number until now, because the filter for low steps would
        // have given a null area just above a floor the area of that floor.
        std::replace(_open->areas, _open->areas + _open->spanCount, forbidden, RC_NULL_AREA);
        KeepInside(_terrain.bounds);
        // The top two cells of height are spared, so that the floor on top of the block stays.
        // With cells 0.1 high, a block from 0 to 1 clears heights from 0 to 0.8.
        for (const Terrain::Block& block : _terrain.blocks) // they are hollow so far
            rcMarkConvexPolyArea(&_context, &block.outline[0].x, int(block.outline.size()), block.outline[0].y,
                                 block.top - 2 * _cellHeight, RC_NULL_AREA, *_open);
        // This comes after all clearing, so that agents keep their distance from blocks and the
        // edge of the volume too. A radius of 0.5 with cells of 0.2 takes off 3 cells.
        rcErodeWalkableArea(&_context, int(std::ceil(_settings.agentRadius / _cell)), *_open);
        rcBuildDistanceField(&_context, *_open);
        rcBuildRegions(&_context, *_open, _settings.Border(), 64, 400);
    }

    /// Triangles may reach out of the volume of their surface.
    void KeepInside(const Bounds& volume)
    {
        for (int i = 0; i < _open->width * _open->height; ++i) {
            const float x = _open->bmin[0] + (float(i % _open->width) + 0.5f) * _cell;
            const float z = _open->bmin[2] + (float(i / _open->width) + 0.5f) * _cell;
            if (!volume.Contains({x, volume.center.y, z}))
                std::fill_n(_open->areas + _open->cells[i].index, int(_open->cells[i].count), RC_NULL_AREA);
        }
    }

    void MakePolygons()
    {
        const Owned<rcContourSet, rcFreeContourSet> contours(rcAllocContourSet());
        rcBuildContours(&_context, *_open, 1.3f, 40, *contours);
        rcBuildPolyMesh(&_context, *contours, DT_VERTS_PER_POLYGON, *_polygons);
        rcBuildPolyMeshDetail(&_context, *_polygons, *_open, 6 * _cell, _cellHeight, *_heights);
        // The bit is that of the area before 1 was added: area 2 is number 3 here and gets flag 4,
        // the same bit as a link of area 2.
        for (int i = 0; i < _polygons->npolys; ++i) _polygons->flags[i] = 1 << (_polygons->areas[i] - 1);
    }

    NavigationTile::Data Pack() const
    {
        dtNavMeshCreateParams made{};
        made.tileX = _tile.x;
        made.tileY = _tile.z;
        made.verts = _polygons->verts;
        made.vertCount = _polygons->nverts;
        made.polys = _polygons->polys;
        made.polyAreas = _polygons->areas;
        made.polyFlags = _polygons->flags;
        made.polyCount = _polygons->npolys;
        made.nvp = _polygons->nvp;
        made.detailMeshes = _heights->meshes;
        made.detailVerts = _heights->verts;
        made.detailVertsCount = _heights->nverts;
        made.detailTris = _heights->tris;
        made.detailTriCount = _heights->ntris;
        made.walkableHeight = _settings.agentHeight;
        made.walkableRadius = _settings.agentRadius;
        made.walkableClimb = _settings.maxClimb;
        made.cs = _cell;
        made.ch = _cellHeight;
        made.buildBvTree = true;
        Vector3 low = GetCorner(_tile), high = GetCorner({_tile.x + 1, _tile.z + 1});
        // Corners are stored as heights above `bmin`, so both heights must come from the polygons
        // and not from the tile, whose own are only a wide limit.
        low.y = _polygons->bmin[1];
        high.y = _polygons->bmax[1];
        std::copy_n(&low.x, 3, made.bmin);
        std::copy_n(&high.x, 3, made.bmax);
        return PackWithLinks(made);
    }

    /// Where a tile begins, and the one before it ends: to the last bit, or a link between them would belong to
    /// neither.
    Vector3 GetCorner(NavigationTile tile) const
    {
        const float border = float(_settings.Border()) * _cell;
        return tile.GetBounds(_settings).Min() + Vector3::one * border;
    }

    NavigationTile::Data PackWithLinks(dtNavMeshCreateParams made) const
    {
        constexpr float reach = 1; // metres that an end may lie beside the mesh
        const Vector3 lift =
            Vector3::up * 2 * _cellHeight; // the mesh lies above the floor, and drops ends far below it
        const std::size_t count = _terrain.links.size();
        const std::vector<float> reaches(count, reach);
        const std::vector<unsigned char> areas(count);
        std::vector<Vector3> ends;
        std::vector<unsigned short> flags;
        std::vector<unsigned char> ways;
        for (const Terrain::Link& link : _terrain.links) {
            ends.insert(ends.end(), {link.start + lift, link.end + lift});
            flags.push_back(NavigationTile::linkFlag | 1 << link.area);
            ways.push_back(link.isTwoWay ? DT_OFFMESH_CON_BIDIR : 0);
        }
        made.offMeshConCount = int(count);
        made.offMeshConVerts = count > 0 ? &ends[0].x : nullptr;
        made.offMeshConRad = reaches.data();
        made.offMeshConAreas = areas.data();
        made.offMeshConFlags = flags.data();
        made.offMeshConDir = ways.data();

        unsigned char* data = nullptr;
        int size = 0;
        if (!dtCreateNavMeshData(&made, &data, &size))
            throw std::runtime_error("Too many corners in a navigation tile");
        // From here on the block is freed even if the copy below throws.
        const Owned<void, dtFree> owner(data);
        return {data, data + size};
    }

    const NavigationTile _tile;
    const NavigationTile::Settings& _settings;
    const Terrain& _terrain;
    const float _cell = _settings.cellSize, _cellHeight = _cell / 2;
    // Height rounds up and climb rounds down, both to the strict side: with cells 0.1 high, 1.85
    // metres become 19 cells and a climb of 0.45 becomes 4.
    const int _height = int(std::ceil(_settings.agentHeight / _cellHeight)); ///< cells, like the next
    const int _climb = int(_settings.maxClimb / _cellHeight);

    rcContext _context{false};
    Owned<rcHeightfield, rcFreeHeightField> _solid{rcAllocHeightfield()};
    Owned<rcCompactHeightfield, rcFreeCompactHeightfield> _open{rcAllocCompactHeightfield()};
    Owned<rcPolyMesh, rcFreePolyMesh> _polygons{rcAllocPolyMesh()};
    Owned<rcPolyMeshDetail, rcFreePolyMeshDetail> _heights{rcAllocPolyMeshDetail()};
};

}

Bounds NavigationTile::GetBounds(const Settings& settings) const
{
    constexpr float highest = 1e4f; // metres
    // Neighbours overlap by two borders. With a size of 10 and a border of 1 metre, tile 2 goes
    // from 19 to 31 and tile 3 begins at 29.
    const float size = settings.TileSize(), reach = size / 2 + float(settings.Border()) * settings.cellSize;
    return {{(float(x) + 0.5f) * size, 0, (float(z) + 0.5f) * size}, {reach, highest, reach}};
}

NavigationTile::Data NavigationTile::Build(const Settings& settings, const Terrain& terrain) const
{
    // Without triangles there would be no lowest and highest point to size the grid by.
    return terrain.triangles.empty() ? Data() : TileBuilder(*this, settings, terrain).Build();
}
