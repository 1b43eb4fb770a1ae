#pragma once
#include "engine/object/Component.hpp"

/// Several villagers in a piece of a level. The level's layout shows only one of them.
class NPCSpawn final : public Component {
public:
    DESCRIBED(NPCSpawn);
    /// Shows only the villager with this index; below 0 nobody.
    void SelectNPC(int index) const;
};
