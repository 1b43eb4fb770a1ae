#include "expeditions/travel/ExpeditionEnterTrigger.hpp"

#include "world/World.hpp"

DESCRIBE(ExpeditionEnterTrigger) {}

ExpeditionEnterTrigger* ExpeditionEnterTrigger::Find()
{
    World* const world = World::GetActualWorld();
    return world && !world->All<ExpeditionEnterTrigger>().empty() ? world->All<ExpeditionEnterTrigger>()[0].Get()
                                                                  : nullptr;
}
