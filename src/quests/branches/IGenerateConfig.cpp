/*
 * Hands out deep copies of the conditions and actions in a step's config, so that each step built
 * from it has its own state and a shared config stays unchanged.
 */
#include "quests/branches/IGenerateConfig.hpp"
#include "kernel/collections/DeepCopyExtensions.hpp"
#include "quests/actions/GameAction.hpp"
#include "quests/conditions/Condition.hpp"

DESCRIBE(ConditionGenerateElement)
{
    FIELDS(_condition, _action, _isFinalValidator, _overrideSequenceDelay, _sequenceDelay);
}
DESCRIBE(ConditionGenerateConfig) {}

std::vector<std::shared_ptr<Condition>> ConditionGenerateElement::GetConditions() const
{
    return DeepCopyExtensions::DeepCopy(_condition);
}

std::vector<std::shared_ptr<GameAction>> ConditionGenerateElement::GetActions() const
{
    return DeepCopyExtensions::DeepCopy(_action);
}
