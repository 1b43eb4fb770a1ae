#pragma once
#include "quests/steps/ConditionValidator.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include <stdexcept>

/// Throws, and tells all names, when the quest line has no step of this name.
inline void RequireStep(const ValidatorsSequence& line, std::string_view name)
{
    std::string names;
    for (const Ref<ConditionValidator>& step : ConditionValidator::FindAllBelow(line.Owner())) {
        if (step->Owner().name == name) return;
        names += (names.empty() ? "" : ", ") + step->Owner().name;
    }
    throw std::invalid_argument("There is no quest step " + std::string(name) + "; there are " + names);
}
