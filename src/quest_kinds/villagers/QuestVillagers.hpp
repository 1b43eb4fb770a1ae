#pragma once
#include "engine/object/Ref.hpp"
#include <vector>

class SceneObject;
class VillagerState;

/// Helpers for conditions and actions that are about villagers.
struct QuestVillagers {
    static std::vector<Ref<VillagerState>> FindActive();
    /// The villager who is the main goal of an expedition's level; none in a level with another goal.
    static VillagerState* FindAtMainGoal();
    /// Puts the point of a hint at the first entrance of the village.
    static void MoveToEntrance(SceneObject* point);
};
