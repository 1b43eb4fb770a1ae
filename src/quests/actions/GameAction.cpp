#include "quests/actions/GameAction.hpp"
#include "quests/steps/ConditionValidator.hpp"

bool GameAction::IsFirstRun() const { return !conditionValidator || conditionValidator->isFirstRun(); }
bool GameAction::IsInstantDone() const { return conditionValidator && conditionValidator->IsInstantDone(); }
