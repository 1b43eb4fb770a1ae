#pragma once
#include "engine/object/SceneEvent.hpp"
#include "expeditions/levels/spawns/TemplateSpawn.hpp"

enum class MainGoalSpawnFilter : int { Default = 0, NPC = 1, Custom = 1000 };
ENUM_NAMES(MainGoalSpawnFilter, Default, NPC, Custom)

/// A place in a piece of a level for the object that is the level's goal. Many pieces have such a place; it is switched
/// on only in the piece that the level's layout chooses for the goal.
class MainGoalSpawn final : public TemplateSpawn {
public:
    DESCRIBED(MainGoalSpawn);

    /// The spawns of the scene that are switched on.
    static std::vector<MainGoalSpawn*> FindActive();
    /// The first goal of this class. Of several at one place, it is one that is switched on, if there is any.
    template <class T> static T* FindGoal()
    {
        for (const MainGoalSpawn* spawn : FindActive())
            for (const auto search : {SceneObject::Search::ActiveOnly, SceneObject::Search::All})
                if (T* const goal = spawn->Owner().GetComponentInChildren<T>(search)) return goal;
        return nullptr;
    }

    void SpawnGoal(const SceneObject& goal) { Place(goal); }

    MainGoalSpawnFilter Filter = MainGoalSpawnFilter::Default;
    // Used by scenes
    bool IsComplete = false;
    SceneEvent<> OnCompete;
};

/// Marks the object that is the goal of the level, for use by scenes.
class MainGoalEntity final : public Component {
public:
    DESCRIBED(MainGoalEntity);
    SceneEvent<> OnComplete;
};
