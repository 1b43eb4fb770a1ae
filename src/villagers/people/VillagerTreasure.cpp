#include "villagers/people/VillagerTreasure.hpp"
#include "expeditions/progress/ExpeditionTreasureType.hpp"

DESCRIBE(VillagerTreasure) { FIELDS(_treasure); }
