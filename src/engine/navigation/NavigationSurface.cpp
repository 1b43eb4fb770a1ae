/*
 * Gathers the standing colliders of the physics world tile by tile, has jobs turn them into
 * navigation data, and puts the results into one mesh. A tile that is missing or listed in
 * `_changed` goes through `StartBuilding` into `_building`, and leaves it through `TakeOver`,
 * which waits for the job if it must. `_extent` bounds the floors and thereby the tiles that can
 * be asked for, so `GetExtent` has to run before `GetTilesUnder` finds any.
 */
#include "engine/navigation/NavigationSurface.hpp"
#include "engine/navigation/Crowd.hpp"
#include "engine/navigation/NavigationLink.hpp"
#include "engine/navigation/NavigationModifier.hpp"
#include "engine/object/Live.hpp"
#include "engine/physics/LayerPairs.hpp"
#include "engine/physics/PhysicsWorld.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(NavigationSurface)
{
    FIELDS(_layers, _floors, _ownLayers, _collects, _center, _size, _defaultArea, _agentType, _agentRadius,
           _agentHeight, _maxClimb, _maxSlope, _cellSize);
    OPERATIONS(Build, BuildInBackground);
}

static constexpr Bounds wholeWorld{{}, Vector3::one * 1e5f};

void NavigationSurface::OnEnabled()
{
    AllLive<NavigationSurface>().push_back(this);
    PhysicsWorld::Get().onStandingChanged.Add(this, &NavigationSurface::OnStandingChanged);
    for (int own = 0; own < 32; ++own)
        for (int other = 0; other < 32 && _ownLayers.Contains(own); ++other) LayerPairs::Get().Ignore(own, other, true);
}

void NavigationSurface::OnDisabled()
{
    std::erase(AllLive<NavigationSurface>(), this);
    PhysicsWorld::Get().onStandingChanged.Remove(this, &NavigationSurface::OnStandingChanged);
    _mesh.reset();
    _extent.reset();
    _changed.clear();
    _building.clear();
}

NavigationSurface* NavigationSurface::Find(Vector3 point, int agentType)
{
    NavigationSurface* nearest = nullptr;
    float least = INFINITY;
    for (const Ref<NavigationSurface>& surface : AllLive<NavigationSurface>()) {
        if (surface->_agentType != agentType) continue;
        const std::optional<Bounds>& extent = surface->GetExtent();
        // A surface without floors is infinitely far away, yet it is still returned when no other
        // surface for this agent has any, as infinity is not greater than itself.
        const float distance = extent ? Distance(extent->ClosestPoint(point), point) : INFINITY;
        if (distance > least) continue;
        nearest = surface.Get();
        least = distance;
    }
    return nearest;
}

// ---- What it is made of

void NavigationSurface::SetRoot(SceneObject& root)
{
    _root = &root;
    if (_collects != Collects::Children || !_extent) return;
    // The old extent must still be there while tiles are marked, since `GetTilesUnder` finds none
    // without it. Only then is it measured again for the new root.
    MarkChanged(wholeWorld);
    _extent.reset();
    GetExtent();
}

/// None when it does not count.
std::optional<int> NavigationSurface::GetAreaOf(const Collider& collider) const
{
    const SceneObject& object = collider.Owner();
    if (!_layers.Contains(object.layer)) return {};
    if (_collects == Collects::Children && !object.IsChildOf(_root ? *_root : Owner())) return {};
    const NavigationModifier* modifier = NavigationModifier::Find(object, _agentType, _layers);
    if (modifier && modifier->ignoreFromBuild) return {};
    if (modifier && modifier->overrideArea) return modifier->area;
    return _floors.Contains(object.layer) ? _defaultArea : Terrain::wall;
}

Bounds NavigationSurface::GetVolume() const
{
    return _collects == Collects::Volume ? Bounds{Owner().GetPosition() + _center, _size / 2} : wholeWorld;
}

static Bounds Intersection(const Bounds& a, const Bounds& b)
{
    return Bounds::FromCorners(Max(a.Min(), b.Min()), Min(a.Max(), b.Max()));
}

const std::optional<Bounds>& NavigationSurface::GetExtent()
{
    PhysicsWorld::Get().Update(); // tells of new floors
    if (_extent) return _extent;
    for (const PlacedCollider* placed : PhysicsWorld::Get().FindNear(GetVolume())) {
        if (!placed->isStanding || GetAreaOf(placed->collider).value_or(Terrain::wall) == Terrain::wall) continue;
        const Bounds floor = Intersection(placed->shape.GetBounds(), GetVolume());
        if (!_extent) _extent = floor;
        _extent->Encapsulate(floor);
    }
    return _extent;
}

Terrain NavigationSurface::Collect(NavigationTile tile) const
{
    // The bounds of a tile include its border, so a collider near an edge is collected for the
    // tiles on both sides.
    Terrain terrain{Intersection(tile.GetBounds(GetSettings()), GetVolume())};
    for (const PlacedCollider* placed : PhysicsWorld::Get().FindNear(terrain.bounds))
        if (const auto area = placed->isStanding ? GetAreaOf(placed->collider) : std::nullopt)
            terrain.solids.push_back({placed->shape, *area});
    for (const Ref<NavigationLink>& link : AllLive<NavigationLink>())
        if (link->GetBounds().Intersects(terrain.bounds)) terrain.links.push_back(link->GetPlaced());
    return terrain;
}

Vector3 NavigationSurface::SetDown(Vector3 point) const
{
    // A point at height 2 is searched for ground from 2.5 down to 1.5. A floor at 1.75 is hit
    // after 0.75 metres and the point comes down to 1.75; with no hit it stays at 2.
    constexpr float above = 0.5f, below = 0.5f; // metres
    const Ray down{point + Vector3::up * above, -Vector3::up};
    float distance = INFINITY;
    for (const PlacedCollider* placed : PhysicsWorld::Get().FindAlong(down, 0, above + below))
        if (placed->isStanding && GetAreaOf(placed->collider))
            if (const auto hit = placed->shape.Cast(down, 0, above + below))
                distance = std::min(distance, hit->distance);
    return distance < INFINITY ? down.At(distance) : point;
}

// ---- Following the world

void NavigationSurface::OnStandingChanged(const Collider& collider, const Bounds& place)
{
    const std::optional<int> area = _extent && _isFollowing ? GetAreaOf(collider) : std::nullopt;
    if (!area || !place.Intersects(GetVolume())) return;
    // The extent only grows here. Where a floor went away it stays, so that `MarkChanged` still
    // reaches the tiles that have to lose it.
    if (*area != Terrain::wall) _extent->Encapsulate(Intersection(place, GetVolume()));
    MarkChanged(place);
}

void NavigationSurface::MarkChangedInAll(const Bounds& place)
{
    for (const Ref<NavigationSurface>& surface : AllLive<NavigationSurface>()) surface->MarkChanged(place);
}

void NavigationSurface::MarkChanged(const Bounds& place)
{
    if (!_mesh || !_isFollowing) return;
    const float border = float(GetSettings().Border()) * _cellSize;
    // A tile also reads the border around it, so the place is widened by that much. Tiles that
    // were never begun are left out, as they will collect the world as it is when they start. One
    // that is being built began with the old state and needs another turn.
    for (const NavigationTile tile : GetTilesUnder({place.center, place.extents + Vector3::one * border}))
        if (_mesh->HasTile(tile) || _building.contains(tile)) _changed.insert(tile);
}

void NavigationSurface::OnFrame()
{
    if (!_mesh) return;
    PhysicsWorld::Get().Update();
    for (auto next = _building.begin(); next != _building.end();) {
        const auto& [tile, building] = *next++;
        // A job that is still running when due is waited for, so that the speed of the machine
        // does not decide which frame sees the new tile.
        if (Time::Frame() >= building.due) TakeOver(tile);
    }
    for (auto next = _changed.begin(); next != _changed.end();) {
        const NavigationTile tile = *next++;
        if (!_building.contains(tile)) StartBuilding(tile); // what never stands still must not starve its tile
    }
}

// ---- Building

std::vector<NavigationTile> NavigationSurface::GetTilesUnder(const Bounds& place)
{
    if (!_extent) return {};
    const float size = GetSettings().TileSize();
    const Vector3 low = Max(place.Min(), _extent->Min()) / size, high = Min(place.Max(), _extent->Max()) / size;
    std::vector<NavigationTile> tiles;
    // With tiles of 10 metres, a place from -3 to 12 gives the columns -1, 0 and 1. Rounding
    // towards zero would lose column -1.
    for (int x = int(std::floor(low.x)); x <= int(std::floor(high.x)); ++x)
        for (int z = int(std::floor(low.z)); z <= int(std::floor(high.z)); ++z) tiles.push_back({x, z});
    return tiles;
}

void NavigationSurface::Build()
{
    BuildInBackground();
    while (!_building.empty()) TakeOver(_building.begin()->first);
}

void NavigationSurface::BuildInBackground()
{
    if (!IsLive() || !GetExtent()) return;
    // A changed tile is started even while an older job for it runs: `StartBuilding` replaces that
    // job, which had begun from the old terrain.
    for (const NavigationTile tile : GetTilesUnder(wholeWorld))
        if (_changed.contains(tile) || (!GetMesh().HasTile(tile) && !_building.contains(tile))) StartBuilding(tile);
}

/// Builds the tiles there that it has never had, on all cores. False when there were none.
bool NavigationSurface::Require(Vector3 center, float reach)
{
    GetExtent();
    std::vector<NavigationTile> missing = GetTilesUnder({center, Vector3::one * reach});
    std::erase_if(missing, [&](NavigationTile tile) { return GetMesh().HasTile(tile); });
    // All jobs are started before the first is waited for, so that they can run side by side.
    for (const NavigationTile tile : missing)
        if (!_building.contains(tile)) StartBuilding(tile);
    for (const NavigationTile tile : missing) TakeOver(tile);
    return !missing.empty();
}

void NavigationSurface::StartBuilding(NavigationTile tile)
{
    // The settings and the terrain are captured now, in the calling thread. Only the triangles and
    // the tile are made inside the job.
    auto work = [tile, settings = GetSettings(), terrain = Collect(tile)] {
        return tile.Build(settings, terrain.Triangulated());
    };
    _building.insert_or_assign(tile, Building{Jobs::Start(std::move(work)), Time::Frame() + rebuildFrames});
    _changed.erase(tile);
}

void NavigationSurface::TakeOver(NavigationTile tile)
{
    if (GetMesh().HasTile(tile)) Crowd::Get().PlanAnew();
    // The tile must be in `_building`: without an entry, `extract` gives an empty node that has no
    // job to wait for.
    GetMesh().SetTile(tile, _building.extract(tile).mapped().job.Wait());
}

NavigationMesh& NavigationSurface::GetMesh()
{
    if (!_mesh) _mesh = std::make_unique<NavigationMesh>(GetSettings().TileSize());
    return *_mesh;
}
