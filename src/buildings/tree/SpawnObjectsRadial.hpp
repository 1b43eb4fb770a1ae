#pragma once
#include "engine/object/Component.hpp"

/// Lets plants spring up around it, ring after ring. It saves nothing: a start spawns the rings again.
class SpawnObjectsRadial final : public Component {
public:
    DESCRIBED(SpawnObjectsRadial);
    /// Fills the next ring, so many metres wide, from within. During a `LevelReplay` all stand at once.
    void Spawn(float addRadius);

private:
    int _density = 4;                       ///< objects for each metre of the ring's outer radius
    float _delay = 0.2f;                    ///< seconds from one to the next
    std::vector<Ref<SceneObject>> _objects; ///< templates; the last one is drawn only when it is alone
    float _lastRadius = 1;                  ///< where the next ring begins
};
