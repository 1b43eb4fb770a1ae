/*
 * Describes the authored job field, which other code can only read.
 */
#include "villagers/people/ConditionVillager.hpp"

DESCRIBE(ConditionVillager) { FIELDS(_villagerType); }
