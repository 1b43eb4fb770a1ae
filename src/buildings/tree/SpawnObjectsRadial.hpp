#pragma once
#include "engine/object/Component.hpp"

/// Lets plants spring up around its object, ring after ring. It saves nothing: its owner spawns the rings again at each
/// start.
class SpawnObjectsRadial final : public Component {
public:
    DESCRIBED(SpawnObjectsRadial);
    /// Fills the next ring, `addRadius` metres wide, from the inside outwards. During a `LevelReplay` all plants appear
    /// at once.
    void Spawn(float addRadius);

private:
    int _density = 4;    ///< objects for each metre of the ring's outer radius
    float _delay = 0.2f; ///< seconds from one plant to the next
    /// Templates, chosen at random. The last one of several is never chosen, so end the list with a spare one.
    std::vector<Ref<SceneObject>> _objects;
    float _lastRadius = 1; ///< metres from the middle to the next ring
};
