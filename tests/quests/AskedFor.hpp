#pragma once
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/steps/ConditionValidator.hpp"

/// How many a step asks for, as its panel counts them: the 8 of "0/8".
inline int AskedFor(ConditionValidator& step)
{
    return step.conditionArray().GetConditions<IConditionProgressCount>().at(0)->maxCount();
}
