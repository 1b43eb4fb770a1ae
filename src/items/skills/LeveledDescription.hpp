#pragma once
#include "engine/object/Describe.hpp"
#include "kernel/utilities/CompositeText.hpp"

/// A text that changes with the level of a skill and shows its numbers: "{0} damage, {1:F1} m".
class LeveledDescription {
public:
    DESCRIBED(LeveledDescription);
    struct Level {
        std::string text;
        int level = 1; ///< the first level that has this text, counted from 1
        DESCRIBED(Level);
    };
    /// How one of the numbers is written.
    struct Arg {
        int sourceArgId = 0;
        std::string format; ///< such as "{0:F1}", which shows one decimal
        bool useAbsoluteValue = false;
        DESCRIBED(Arg);
        std::string Format(const CompositeText::Argument& argument) const;
    };

    /// `levelIndex` counts from 0. Empty if all texts are for higher levels.
    std::string GetDescription(int levelIndex) const;
    std::string GetDescription(int levelIndex, CompositeText::Arguments sourceArgs) const;

private:
    std::vector<Arg> _overrideArgs;
    std::vector<Level> _levels;
};
