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
    static constexpr int rebuildFrames = 6; ///< from noticing a change until questions are about it
    DESCRIBED(NavigationSurface);
    enum class Collects : int { All, Volume, Children };

    /// Of the surfaces that are on for this kind of agent, the one whose colliders lie nearest; of equals the newest.
    static NavigationSurface* Find(Vector3 point, int agentType = 0);
    /// To be called by what shapes the mesh but is no collider.
    static void MarkChangedInAll(const Bounds& place);

    /// Brings the whole mesh up to date, inside the call.
    void Build();
    /// Does the same on other threads; the old tiles serve until the new ones are ready.
    void BuildInBackground();
    /// From now on the mesh stays as the last build makes it.
    void StopFollowing() { _isFollowing = false; }
    /// With `Collects::Children`, the colliders below this object count, not those below the surface's own.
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
        std::uint64_t due; ///< frame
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
    LayerMask _layers;       ///< whose colliders count
    LayerMask _floors;       ///< those among them that are walked on; the tops of all others are not
    LayerMask _ownLayers{0}; ///< those among them that are there only for navigation: bodies pass through
    Collects _collects = Collects::All;
    Vector3 _center, _size; ///< of the volume, from its object's place; neither turned nor scaled
    int _defaultArea = NavigationArea::walkable;
    int _agentType = 0;
    float _agentRadius = 0.4f; ///< metres; keeps this distance from walls
    float _agentHeight = 1.8f; ///< metres
    float _maxClimb = 0.4f;    ///< metres; height of a step
    float _maxSlope = 45;      ///< degrees
    float _cellSize = 0.2f;    ///< metres; half of it takes four times as long

    Ref<SceneObject> _root;
    bool _isFollowing = true;
    std::optional<Bounds> _extent; ///< of all floors; none until it is needed, and while there are none
    std::unique_ptr<NavigationMesh> _mesh;
    std::set<NavigationTile> _changed; ///< since they were built, or began to be
    std::map<NavigationTile, Building> _building;
};
ENUM_NAMES(NavigationSurface::Collects, All, Volume, Children)
