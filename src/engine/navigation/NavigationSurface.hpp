#pragma once
#include "engine/navigation/Navigation.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Jobs.hpp"

class NavigationMesh;

/// Makes the navigation mesh: where agents can walk, on and between all colliders that belong to no body.
/// It builds itself when it starts; after the world has changed, somebody has to call `Build` again.
class NavigationSurface final : public Component {
public:
    static constexpr int order = -100;
    DESCRIBED(NavigationSurface);
    NavigationSurface();
    ~NavigationSurface() override;
    /// The one that was switched on last, if any.
    static NavigationSurface* GetCurrent();

    /// All questions from now on are about the new mesh. It is made on another thread until somebody asks.
    void Build();
    /// The old mesh serves until the new one is ready.
    void BuildInBackground();

    std::optional<Vector3> NearestPoint(Vector3 point, float maxDistance);
    NavigationPath FindPath(Vector3 from, Vector3 to);
    /// As far along the straight way as the mesh reaches, then along its border.
    Vector3 Walk(Vector3 from, Vector3 to);
    /// The mesh's heights are rough: puts a point of it down onto the ground.
    Vector3 SetDown(Vector3 point) const;

protected:
    void OnEnabled() override;
    void OnFirstFrame() override { Build(); }
    void OnDisabled() override;

private:
    const NavigationMesh* GetMesh();

    LayerMask _layers;         ///< whose colliders count
    float _agentRadius = 0.4f; ///< metres; keeps this distance from walls
    float _agentHeight = 1.8f; ///< metres
    float _maxClimb = 0.4f;    ///< metres; height of a step
    float _maxSlope = 45;      ///< degrees
    float _cellSize = 0.2f;    ///< metres; half of it takes four times as long

    using Mesh = std::unique_ptr<const NavigationMesh>;
    Mesh _mesh;
    std::optional<Job<Mesh>> _nextMesh; ///< while it is being built
    bool _isOutdated = false;           ///< the old mesh is of no use any more
};
