/*
 * Shows one of several villagers; an index past the end hides them all.
 */
#include "expeditions/levels/spawns/NPCSpawn.hpp"
#include "villagers/people/VillagerState.hpp"

DESCRIBE(NPCSpawn) {}

void NPCSpawn::SelectNPC(int index) const
{
    if (index < 0) return Owner().SetActive(false);
    // Hidden villagers count too, so an index keeps its meaning.
    const auto villagers = Owner().GetComponentsInChildren<VillagerState>(SceneObject::Search::All);
    for (int i = 0; i < int(villagers.size()); ++i) villagers[i]->Owner().SetActive(i == index);
}
