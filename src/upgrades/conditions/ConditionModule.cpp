/*
 * Initialises its conditions on waking and tells whether all are met; an empty list counts as
 * done.
 */
#include "upgrades/conditions/ConditionModule.hpp"
#include <algorithm>

DESCRIBE(ConditionModule) { FIELDS(_conditions); }

void ConditionModule::OnWake()
{
    for (const auto& condition : _conditions) condition->Init();
}

bool ConditionModule::IsAllDone() const { return std::ranges::all_of(_conditions, &IUP_Condition::condition); }
