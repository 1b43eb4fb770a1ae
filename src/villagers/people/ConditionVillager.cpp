#include "villagers/people/ConditionVillager.hpp"
#include "engine/behaviour/Properties.hpp"

DESCRIBE(ConditionVillager)
{
    FIELDS(_villagerType);
    PROPERTIES(VillagerType);
}
