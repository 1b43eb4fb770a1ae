#pragma once
#include "kernel/utilities/StringUtilities.hpp"
#include "sdk/MoravixSdk.hpp"
#include <stdexcept>

/// What the quest panel says in this step, in the language that is set. It finds the text by its key: that of "Corn" is
/// "quest_corn", and "Barn Vines", a task on a trip, has "quest_barn_vines".
inline std::string TaskOf(std::string_view step)
{
    const std::string key = "quest_" + StringUtilities::ToLowerAndUnderscore(step);
    const std::string task = MoravixSdk::Get().GetLocalizedString(key);
    if (task == key) throw std::invalid_argument("There is no text " + key);
    return task;
}
