/*
 * Chooses the text for a level and fills in the numbers of the skill, after `_overrideArgs` has
 * reformatted some of them.
 */
#include "items/skills/LeveledDescription.hpp"
#include <cmath>

DESCRIBE(LeveledDescription::Level) { FIELDS(text, level); }
DESCRIBE(LeveledDescription::Arg) { FIELDS(sourceArgId, format, useAbsoluteValue); }
DESCRIBE(LeveledDescription) { FIELDS(_overrideArgs, _levels); }

std::string LeveledDescription::GetDescription(int levelIndex) const
{
    // Searches from the back, so `_levels` must be sorted by rising level. With texts for levels 1
    // and 4, index 2 is level 3 and gets the first text; index 3 gets the second.
    for (auto level = _levels.rbegin(); level != _levels.rend(); ++level)
        if (level->level <= levelIndex + 1) return level->text;
    return {};
}

std::string LeveledDescription::GetDescription(int levelIndex, CompositeText::Arguments sourceArgs) const
{
    // An override whose number doesn't exist is skipped. A second override of the same number
    // receives the text made by the first.
    for (const Arg& arg : _overrideArgs)
        if (arg.sourceArgId >= 0 && arg.sourceArgId < int(sourceArgs.size()))
            sourceArgs[arg.sourceArgId] = arg.Format(sourceArgs[arg.sourceArgId]);
    return CompositeText::Format(GetDescription(levelIndex), sourceArgs);
}

std::string LeveledDescription::Arg::Format(const CompositeText::Argument& argument) const
{
    // Only a float can lose its sign; an argument of another type is formatted as it is.
    const float* const number = std::get_if<float>(&argument);
    return CompositeText::Format(format, {number && useAbsoluteValue ? std::abs(*number) : argument});
}
