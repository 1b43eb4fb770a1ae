/*
 * Describes the one field that ties a villager to his treasure type.
 */
#include "villagers/people/VillagerTreasure.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"

DESCRIBE(VillagerTreasure) { FIELDS(_treasure); }
