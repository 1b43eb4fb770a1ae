#pragma once
#include "engine/object/Component.hpp"

/// Holds villagers, of whom a layout keeps one.
class NPCSpawn final : public Component {
public:
    DESCRIBED(NPCSpawn);
    /// Keeps the villager with this index. Below 0 the whole place goes.
    void SelectNPC(int index) const;
};
