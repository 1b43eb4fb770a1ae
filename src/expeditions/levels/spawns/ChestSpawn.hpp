#pragma once
#include "expeditions/levels/spawns/TemplateSpawn.hpp"

/// Where a layout may put a chest. It knows the places of a piece by their order.
class ChestSpawn final : public TemplateSpawn {
public:
    DESCRIBED(ChestSpawn);
    void Spawn(const SceneObject& chest) { Place(chest); }
};
