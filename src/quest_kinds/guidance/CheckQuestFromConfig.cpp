#include "quests/branches/IsBranchComplete.hpp"
#include "quests/steps/ConditionValidator.hpp"

/// Waits until a branch has come to one of its quests.
class CheckQuestFromConfig final : public Condition {
public:
    DESCRIBED(CheckQuestFromConfig);

    void InitCondition(SceneObject&) override
    {
        _branch = &_questBranchValidator->conditionArray().GetConditions<IsBranchComplete>().at(0)->BranchController();
        _branch->LoadData();
        Check();
        if (!_useSubsctription) return;
        _branch->OnQuestValidation.Add(this, &CheckQuestFromConfig::Check);
        _branch->OnComplete.Add(this, &CheckQuestFromConfig::Check);
    }

private:
    void Check()
    {
        if (_includeValidatorObjectActiveCheck && !_questBranchValidator->Owner().IsActiveInHierarchy()) return;
        const int current = _branch->CurrentQuestID();
        if (_isCurrentQuestEnabled ? current == _questID : current >= _questID || _branch->IsComplete())
            CompleteCondition();
    }

    Ref<ConditionValidator> _questBranchValidator;   ///< the step that runs the branch
    int _questID = 0;                                ///< the quest's place in the branch, from 0
    bool _isCurrentQuestEnabled = false;             ///< passes only while that quest is open; false: also after it
    bool _includeValidatorObjectActiveCheck = false; ///< passes only while the branch's step is switched on
    bool _useSubsctription = true; ///< goes on watching the branch; false: looks once, as the step begins

    Ref<QuestBranchController> _branch;
};
DESCRIBE(CheckQuestFromConfig)
{
    FIELDS(_questBranchValidator, _questID, _isCurrentQuestEnabled, _includeValidatorObjectActiveCheck,
           _useSubsctription);
}
