#pragma once

#include "quests/branches/QuestBranchController.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/conditions/IExportCondition.hpp"

/// Runs a branch and waits until all its quests are done. The hint button shows the hint of the branch's current quest.
/// In another scene, the condition of the current quest takes the place of this one.
class IsBranchComplete final : public Condition, public IConditionTutorial, public IExportCondition {
public:
    DESCRIBED(IsBranchComplete);

    QuestBranchController& BranchController() { return _branchController; }

    void InitCondition(SceneObject& owner) override;
    void OnDisable() override { _branchController.Abandon(); }
    void ForceCompleteCondition() override { _branchController.DebugComplete(); } ///< passes only the current quest
    void ShowTutorial() override { _branchController.ShowSMH(); }

    std::string Export() const override { return _branchController.ExportCondition(); }
    void Import(const std::string&) override {}
    std::string OverridedType() const override;
    std::string OverrideScenePath() const override { return _branchController.GetSMHMap(); }

private:
    QuestBranchController _branchController;
};
