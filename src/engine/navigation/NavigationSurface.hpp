#pragma once
#include "engine/navigation/NavigationMesh.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Jobs.hpp"
#include <set>

class Collider;

/// Makes the navigation mesh: where agents can walk, on and between all solid colliders that belong to no body.
///
/// The mesh is made of tiles, each built when a question first needs it. It follows the world by itself: the tiles
/// under a collider that is switched, moved or ended are built anew on other threads, and are taken over a fixed number
/// of frames later, so that every run is the same. So an obstacle is just a collider.
class NavigationSurface final : public Component {
public:
    static constexpr int order = -100;
    static constexpr int rebuildFrames = 6; ///< from noticing a change until answers take it into account
    DESCRIBED(NavigationSurface);
    enum class Collects : int { All, Volume, Children };

    /// The nearest surface that is switched on for this type of agent, measured to its colliders. Of equally near ones,
    /// the newest.
    static NavigationSurface* Find(Vector3 point, int agentType = 0);
    /// To be called by everything that changes the mesh without being a collider, such as a link.
    static void MarkChangedInAll(const Bounds& place);

    /// Brings the whole mesh up to date, inside the call.
    void Build();
    /// Does the same on other threads; the old tiles serve until the new ones are ready.
    void BuildInBackground();
    /// Stops the mesh from following changes in the world: only builds change it from now on.
    void StopFollowing() { _isFollowing = false; }
    /// With `Collects::Children`, takes the colliders below `root`, not those below the surface's own object.
    void SetRoot(SceneObject& root);

    std::optional<Vector3> NearestPoint(Vector3 point, float maxDistance, NavigationFilter filter = {});
    NavigationPath FindPath(Vector3 from, Vector3 to, NavigationFilter filter = {});
    bool MeetsEdge(Vector3 from, Vector3 to, NavigationFilter filter = {});
    /// Goes the straight way as far as the mesh reaches, then along its border.
    Vector3 Walk(Vector3 from, Vector3 to, NavigationFilter filter = {});
    /// The mesh's heights are rough: puts a point of it down onto the ground.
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
    LayerMask _floors;       ///< colliders that can be walked on; the tops of all others cannot
    LayerMask _ownLayers{0}; ///< colliders made only for navigation: bodies pass through them
    Collects _collects = Collects::All;
    Vector3 _center, _size; ///< the volume to cover, relative to the object's place; neither turned nor scaled
    int _defaultArea = NavigationArea::walkable;
    int _agentType = 0;
    float _agentRadius = 0.4f; ///< metres; keeps this distance from walls
    float _agentHeight = 1.8f; ///< metres
    float _maxClimb = 0.4f;    ///< metres; height of a step
    float _maxSlope = 45;      ///< degrees
    float _cellSize = 0.2f;    ///< metres; with half of it, building takes four times as long

    Ref<SceneObject> _root;
    bool _isFollowing = true;
    std::optional<Bounds> _extent; ///< bounds of all floors; none before its first use, and while there are no floors
    std::unique_ptr<NavigationMesh> _mesh;
    std::set<NavigationTile> _changed; ///< tiles that have changed since their last build began
    std::map<NavigationTile, Building> _building;
};
ENUM_NAMES(NavigationSurface::Collects, All, Volume, Children)
