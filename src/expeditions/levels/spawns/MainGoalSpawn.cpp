/*
 * Describes the goal's place and its marker, and finds the places that are switched on.
 */
#include "expeditions/levels/spawns/MainGoalSpawn.hpp"
#include "expeditions/levels/spawns/ActiveInWorld.hpp"

DESCRIBE(MainGoalSpawn) { FIELDS(IsComplete, Filter, OnCompete); }
DESCRIBE(MainGoalEntity) { FIELDS(OnComplete); }

std::vector<MainGoalSpawn*> MainGoalSpawn::FindActive() { return ActiveInWorld<MainGoalSpawn>(); }
