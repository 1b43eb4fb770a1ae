#pragma once
#include "engine/object/Component.hpp"
#include "expeditions/levels/goals/MainReward.hpp"

/// Stands beside a `LocationGenerator`, and gives each of its layouts a goal.
class ExpeditionGoal final : public Component {
public:
    DESCRIBED(ExpeditionGoal);
    struct GoalData {
        std::string Label;                  ///< the key of the layout's event, for those who read the list
        std::shared_ptr<MainReward> Reward; ///< may be missing
        DESCRIBED(GoalData);
    };

    /// The `ExpeditionGoal` of this scene; none outside of expeditions.
    static ExpeditionGoal* FindActive();

    void GenerateGoal(int level);
    const std::vector<GoalData>& goalDatas() const { return _goalData; }
    /// The goal of the layout that was built; may be none.
    const MainReward* Reward() const { return _reward.get(); }

private:
    std::vector<GoalData> _goalData; ///< one for each layout
    GoalData _globalGoal;            ///< each layout also gets this goal, after its own

    std::shared_ptr<MainReward> _reward;
};
