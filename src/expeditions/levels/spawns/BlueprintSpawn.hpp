#pragma once
#include "engine/object/Component.hpp"

/// Holds a blueprint that some layouts of a level leave out.
class BlueprintSpawn final : public Component {
public:
    DESCRIBED(BlueprintSpawn);
    void DisableRecipe() const { Owner().SetActive(false); }
};
