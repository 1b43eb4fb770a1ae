/*
 * Turns a whole branch into one condition, and reports the type of the current quest's exportable
 * condition as its own.
 */
#include "quests/branches/IsBranchComplete.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(IsBranchComplete) { FIELDS(_branchController); }

void IsBranchComplete::InitCondition(SceneObject&)
{
    _branchController.InitBranch();
    // The branch can complete inside `InitBranch`, before this condition listens to `OnComplete`,
    // so the state is checked first.
    if (_branchController.IsComplete()) {
        Log::Info("branch auto complete");
        return CompleteCondition();
    }
    _branchController.OnComplete.Add(this, &Condition::CompleteCondition);
}

std::string IsBranchComplete::OverridedType() const
{
    const IExportCondition* const current = _branchController.FindExportCondition();
    return current ? dynamic_cast<const Object&>(*current).GetType().storedName : "";
}
