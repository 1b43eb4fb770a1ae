#include "expeditions/levels/goals/ExpeditionGoal.hpp"
#include "engine/data/Scenes.hpp"

DESCRIBE(ExpeditionGoal::GoalData) { FIELDS(Label, Reward); }
DESCRIBE(ExpeditionGoal) { FIELDS(_goalData, _globalGoal); }

ExpeditionGoal* ExpeditionGoal::FindActive() { return Scenes::FindComponent<ExpeditionGoal>(); }

void ExpeditionGoal::GenerateGoal(int level)
{
    if (level >= 0 && level < int(_goalData.size()) && _goalData[level].Reward) _goalData[level].Reward->Init();
    if (_globalGoal.Reward) _globalGoal.Reward->Init();
}

const MainReward* ExpeditionGoal::FindReward(std::string_view label) const
{
    for (const GoalData& goal : _goalData)
        if (goal.Label == label) return goal.Reward.get();
    return nullptr;
}
