/*
 * Starts the goal of the built layout, and then the global one. An index outside the list leaves
 * only the global goal, and `Reward` then returns none.
 */
#include "expeditions/levels/goals/ExpeditionGoal.hpp"
#include "engine/data/Scenes.hpp"

DESCRIBE(ExpeditionGoal::GoalData) { FIELDS(Label, Reward); }
DESCRIBE(ExpeditionGoal) { FIELDS(_goalData, _globalGoal); }

ExpeditionGoal* ExpeditionGoal::FindActive() { return Scenes::FindComponent<ExpeditionGoal>(); }

void ExpeditionGoal::GenerateGoal(int level)
{
    const bool hasOwn = level >= 0 && level < int(_goalData.size());
    _reward = hasOwn ? _goalData[level].Reward : nullptr;
    if (_reward) _reward->Init();
    if (_globalGoal.Reward) _globalGoal.Reward->Init();
}
