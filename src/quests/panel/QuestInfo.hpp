#pragma once
#include "engine/object/Ref.hpp"

class IConditionProgressCount;
class IRequirement;
class Sprite;

/// What the quest panel says at one moment.
struct QuestInfo {
    static constexpr float noProgress = -1;
    /// Stands in `text` for the name of what the step is about.
    static constexpr const char* resourceMark = "[res]";

    std::string text;                    ///< the English text; empty = the one that the key names
    std::string localizationKeyQuest;    ///< empty = the text is shown as it is
    std::string localizationKeyResource; ///< key of the text that replaces `resourceMark`; may be empty
    Ref<Sprite> sprite, spriteBackground;
    float fontSize = 20, fontSizeMin = 6; ///< the text shrinks until it fits
    float progress = noProgress;          ///< 0 to 1
    bool useTutorial = false;             ///< lets a hand point at the hint button
    bool showProgressBar = false;
};

/// What the quest panel watches as long as it shows one step.
struct ShowData {
    std::vector<std::shared_ptr<IRequirement>> requirements;
    /// The panel shows their sum, such as "3/4". Empty = it shows a percentage.
    std::vector<Ref<IConditionProgressCount>> progressCounts;
};
