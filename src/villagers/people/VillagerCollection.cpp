/*
 * Keeps the list of inhabitants free of duplicates and raises the count event just when an
 * addition or removal really changes it.
 */
#include "villagers/people/VillagerCollection.hpp"
#include <algorithm>

DESCRIBE(VillagerRoot) {}
DESCRIBE(VillagerCollection) {}

void VillagerCollection::Add(VillagerRoot& villager)
{
    if (std::count(begin(), end(), &villager) > 0) return;
    _villagers.emplace_back(&villager);
    OnCountChanged(TotalCount());
}

void VillagerCollection::Remove(VillagerRoot& villager)
{
    if (std::erase(_villagers, &villager) > 0) OnCountChanged(TotalCount());
}
