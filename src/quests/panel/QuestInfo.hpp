#pragma once
#include "engine/object/Ref.hpp"

class IConditionProgressCount;
class IRequirement;
class Sprite;

/// What the quest panel says at one moment.
struct QuestInfo {
    static constexpr float noProgress = -1;
    static constexpr const char* resourceMark = "[res]"; ///< in a text, stands for the name of what the step is about

    std::string text;                    ///< in English
    std::string localizationKeyQuest;    ///< empty = the text is shown as it is
    std::string localizationKeyResource; ///< key of the text that replaces `resourceMark`; may be empty
    Ref<Sprite> sprite, spriteBackground;
    float fontSize = 20, fontSizeMin = 6; ///< the text shrinks until it fits
    float progress = noProgress;          ///< 0 to 1
    bool useTutorial = false;             ///< a hand points at the hint button
    bool showProgressBar = false;
};

/// What the quest panel watches as long as it shows one step.
struct ShowData {
    std::vector<std::shared_ptr<IRequirement>> requirements;
    std::vector<Ref<IConditionProgressCount>> progressCounts; ///< their sums take the place of the percentage
};
