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
    int _questID = 0;                                ///< within the branch, from 0
    bool _isCurrentQuestEnabled = false;             ///< a later quest does not count
    bool _includeValidatorObjectActiveCheck = false; ///< that step must be switched on, too
    bool _useSubsctription = true;                   ///< otherwise it looks only once

    Ref<QuestBranchController> _branch;
};
DESCRIBE(CheckQuestFromConfig)
{
    FIELDS(_questBranchValidator, _questID, _isCurrentQuestEnabled, _includeValidatorObjectActiveCheck,
           _useSubsctription);
}
