/*
 * Describes `MainGoalSpawn` to the object system with no fields or operations.
 */
#include "expeditions/MainGoalSpawn.hpp"

DESCRIBE(MainGoalSpawn) {}
