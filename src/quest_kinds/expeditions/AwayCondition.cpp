/*
 * Answers the quest panel through `_missing`, which is handed a null item if none is set.
 */
#include "quest_kinds/expeditions/AwayCondition.hpp"
#include "items/elements/CommonItem.hpp"

DESCRIBE(AwayCondition) { FIELDS(_requirement, _requirementCount, _mapSMH); }

std::shared_ptr<IRequirement> AwayCondition::GetRequirements()
{
    return _missing.Follow(_requirement.Get(), _requirementCount);
}
