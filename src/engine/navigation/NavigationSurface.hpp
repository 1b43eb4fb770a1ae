#pragma once
#include "engine/object/Component.hpp"

/// Makes the navigation mesh: where agents can walk on and between the colliders that belong to no body.
/// It builds when it wakes; call `Build` again after the world has changed.
class NavigationSurface final : public Component {
public:
    DESCRIBED(NavigationSurface);

    /// Ready when it returns.
    void Build();
    /// The old mesh serves until the new one is ready, some frames later.
    void BuildInBackground();
    bool IsBuilding() const;

private:
    LayerMask _layers;         ///< whose colliders count
    float _agentRadius = 0.4f; ///< metres; keeps this distance from walls
    float _agentHeight = 1.8f; ///< metres
    float _maxClimb = 0.4f;    ///< metres; height of a step
    float _maxSlope = 45;      ///< degrees
    float _cellSize = 0.2f;    ///< metres; half of it takes four times as long
};
