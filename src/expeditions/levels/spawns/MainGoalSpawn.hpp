#pragma once
#include "engine/object/SceneEvent.hpp"
#include "expeditions/levels/spawns/TemplateSpawn.hpp"

enum class MainGoalSpawnFilter : int { Default = 0, NPC = 1, Custom = 1000 };
ENUM_NAMES(MainGoalSpawnFilter, Default, NPC, Custom)

/// The place of what a level is about; that stands below it. It is on only in the piece that a layout names.
class MainGoalSpawn final : public TemplateSpawn {
public:
    DESCRIBED(MainGoalSpawn);

    /// The spawns of the scene that are switched on.
    static std::vector<MainGoalSpawn*> FindActive();

    void SpawnGoal(const SceneObject& goal) { Place(goal); }

    MainGoalSpawnFilter Filter = MainGoalSpawnFilter::Default;
    // For scenes to wire
    bool IsComplete = false;
    SceneEvent<> OnCompete;
};

/// Marks the thing that a level is about, for scenes to wire.
class MainGoalEntity final : public Component {
public:
    DESCRIBED(MainGoalEntity);
    SceneEvent<> OnComplete;
};
