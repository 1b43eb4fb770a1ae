/*
 * Forwards an action's questions about its step to the `ConditionValidator`, and gives fixed
 * answers when there is none.
 */
#include "quests/actions/GameAction.hpp"
#include "quests/steps/ConditionValidator.hpp"

bool GameAction::IsRepeated() const { return conditionValidator && conditionValidator->IsRepeated(); }
bool GameAction::IsFirstRun() const { return !conditionValidator || conditionValidator->isFirstRun(); }
bool GameAction::IsInstantDone() const { return conditionValidator && conditionValidator->IsInstantDone(); }
