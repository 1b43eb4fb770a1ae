#pragma once
#include "expeditions/levels/spawns/TemplateSpawn.hpp"

/// A place in a piece of a level where a chest can stand. The layouts of the level (see `LocationGenerator`) refer to
/// these places by their order in the piece.
class ChestSpawn final : public TemplateSpawn {
public:
    DESCRIBED(ChestSpawn);
    void Spawn(const SceneObject& chest) { Place(chest); }
};
