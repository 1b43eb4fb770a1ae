#pragma once
#include "engine/object/Component.hpp"

/// The place of what an expedition is about; that stands below it. It spawns nothing yet.
class MainGoalSpawn final : public Component {
public:
    DESCRIBED(MainGoalSpawn);
};
