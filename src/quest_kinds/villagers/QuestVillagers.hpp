#pragma once
#include "engine/object/Ref.hpp"
#include <vector>

class SceneObject;
class VillagerState;

/// Helpers for conditions and actions that are about villagers.
struct QuestVillagers {
    static std::vector<Ref<VillagerState>> FindActive();
    /// The villager whom an expedition's level is about; none when there is none.
    static VillagerState* FindAtMainGoal();
    /// Puts the point of a hint at the first entrance of the village.
    static void MoveToEntrance(SceneObject* point);
};
