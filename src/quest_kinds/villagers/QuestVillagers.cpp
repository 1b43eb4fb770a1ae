/*
 * Looks up villagers and the village entrance afresh on each call and keeps nothing in between.
 */
#include "quest_kinds/villagers/QuestVillagers.hpp"
#include "engine/data/Scenes.hpp"
#include "expeditions/levels/spawns/MainGoalSpawn.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/VillageEnter.hpp"
#include "world/World.hpp"

std::vector<Ref<VillagerState>> QuestVillagers::FindActive()
{
    // The raw pointers become `Ref`s, which callers keep and test for null later.
    const std::vector<VillagerState*> found = Scenes::FindComponents<VillagerState>();
    return {found.begin(), found.end()};
}

VillagerState* QuestVillagers::FindAtMainGoal() { return MainGoalSpawn::FindGoal<VillagerState>(); }

void QuestVillagers::MoveToEntrance(SceneObject* point)
{
    // The first entrance counts, not the nearest; without one the point stays put.
    const auto& entrances = Ref(World::GetActualWorld())->All<VillageEnter>();
    if (point && !entrances.empty()) point->SetPosition(entrances.front()->Owner().GetPosition());
}
