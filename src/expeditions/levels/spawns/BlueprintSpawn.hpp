#pragma once
#include "engine/object/Component.hpp"

/// Stands on a blueprint in a piece of a level. The level's layout may leave the blueprint out.
class BlueprintSpawn final : public Component {
public:
    DESCRIBED(BlueprintSpawn);
    void DisableRecipe() const { Owner().SetActive(false); }
};
