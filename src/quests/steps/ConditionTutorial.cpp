/*
 * Collects the steps of the line on waking, then on request goes to the first one that is not done
 * and lets one of its conditions show a hint.
 */
#include "quests/steps/ConditionTutorial.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include <algorithm>

DESCRIBE(ConditionTutorial) { OPERATIONS(ShowConditionTutorial); }

void ConditionTutorial::OnWake() { _validators = ConditionValidator::FindAllBelow(Owner()); }

void ConditionTutorial::ShowConditionTutorial()
{
    const auto step = std::ranges::find_if(_validators, [](const auto& step) { return !step->IsDone(); });
    if (step == _validators.end() || !(*step)->Owner().IsActive()) return; // the next one has not begun yet
    for (Condition* condition : (*step)->conditionArray().GetConditions()) {
        // Conditions without `IConditionTutorial` are passed over; the first open one with it ends
        // the search.
        auto* const hint = dynamic_cast<IConditionTutorial*>(condition);
        if (hint && !condition->IsDone()) return hint->ShowTutorial();
    }
}
