#pragma once
#include "engine/navigation/NavigationMesh.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Jobs.hpp"
#include <set>

class Collider;

/// Makes the navigation mesh: where agents can walk, on and between all solid colliders that have no `Body`.
///
/// The mesh is made of tiles, each built when a search first needs it. When a collider is switched on or off, moved or
/// destroyed, the tiles under it are built again on other threads. Paths use the new tiles after a fixed number of
/// frames, so that every run is the same.
class NavigationSurface final : public Component {
public:
    static constexpr int order = -100;
    static constexpr int rebuildFrames = 6; ///< paths respect a change in the world after this many frames
    DESCRIBED(NavigationSurface);
    enum class Collects : int { All, Volume, Children };

    /// The surface for this type of agent whose floors lie nearest to the point. If several are equally near, the one
    /// that was switched on last. Surfaces that are off don't count.
    static NavigationSurface* Find(Vector3 point, int agentType = 0);
    /// Call this when something other than a collider changes the mesh, such as a link.
    static void MarkChangedInAll(const Bounds& place);

    /// Brings the whole mesh up to date, inside the call.
    void Build();
    /// Like `Build`, but on other threads. Paths use the old tiles until the new ones are ready.
    void BuildInBackground();
    /// From now on, a tile that has been built is never built again, whatever changes in the world.
    void StopFollowing() { _isFollowing = false; }
    /// With `Collects::Children`, takes the colliders below `root`, not those below the surface's own object.
    void SetRoot(SceneObject& root);

    std::optional<Vector3> NearestPoint(Vector3 point, float maxDistance, NavigationFilter filter = {});
    NavigationPath FindPath(Vector3 from, Vector3 to, NavigationFilter filter = {});
    bool MeetsEdge(Vector3 from, Vector3 to, NavigationFilter filter = {});
    /// Returns where a walk towards `to` arrives: it goes straight on, and along the border where the mesh ends.
    Vector3 Walk(Vector3 from, Vector3 to, NavigationFilter filter = {});
    /// Moves a point of the mesh onto the ground, as the heights of the mesh are rough.
    Vector3 SetDown(Vector3 point) const;

protected:
    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    struct Building {
        Job<NavigationTile::Data> job;
        std::uint64_t due; ///< the frame in which the finished tile is taken over
    };

    // NavigationSurface.cpp
    std::optional<int> GetAreaOf(const Collider& collider) const;
    Terrain Collect(NavigationTile tile) const;
    Bounds GetVolume() const;
    const std::optional<Bounds>& GetExtent();
    void OnStandingChanged(const Collider& collider, const Bounds& place);
    void MarkChanged(const Bounds& place);
    std::vector<NavigationTile> GetTilesUnder(const Bounds& place);
    bool Require(Vector3 center, float reach);
    void StartBuilding(NavigationTile tile);
    void TakeOver(NavigationTile tile);
    NavigationMesh& GetMesh();
    NavigationTile::Settings GetSettings() const
    {
        return {_agentRadius, _agentHeight, _maxClimb, _cellSize, _maxSlope};
    }

    // NavigationSurfaceQuestions.cpp
    std::optional<NavigationMesh::Place> FindPlace(Vector3 point, float maxDistance, NavigationFilter filter);

    // Authored
    LayerMask _layers;       ///< only colliders on these layers count
    LayerMask _floors;       ///< layers of colliders that can be walked on; all others are obstacles
    LayerMask _ownLayers{0}; ///< layers of colliders made only for navigation: bodies pass through them
    Collects _collects = Collects::All;
    /// With `Collects::Volume`, the mesh only covers this box. It moves with the object, but never turns or grows.
    Vector3 _center, _size;
    int _defaultArea = NavigationArea::walkable;
    int _agentType = 0;
    float _agentRadius = 0.4f; ///< metres; the mesh keeps this distance from walls
    float _agentHeight = 1.8f; ///< metres
    float _maxClimb = 0.4f;    ///< metres; the highest step that agents can climb, if no slope rises more in a cell
    float _maxSlope = 45;      ///< degrees
    float _cellSize = 0.2f;    ///< metres; half the size takes four times as long to build

    Ref<SceneObject> _root;
    bool _isFollowing = true;
    std::optional<Bounds> _extent; ///< bounds of all floors; none without floors or before the first use
    std::unique_ptr<NavigationMesh> _mesh;
    std::set<NavigationTile> _changed; ///< tiles that have changed since their last build began
    std::map<NavigationTile, Building> _building;
};
ENUM_NAMES(NavigationSurface::Collects, All, Volume, Children)
