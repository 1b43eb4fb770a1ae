#pragma once
#include "engine/object/Describe.hpp"
#include "quests/panel/QuestInfo.hpp"

/// What the save tells other scenes about the current step.
struct QuestSaveData {
    DESCRIBED(QuestSaveData);
    static constexpr std::string_view saveKey = "quest_info_save";

    std::string ConditionInfoSerialized; ///< the step's conditions; empty when other scenes can't rebuild them
    std::string QuestInfoSerialized;     ///< a `QuestSerializedInfo`, written as text
    std::string QuestScenePath;          ///< the scene in which the step is to be played
};

/// What the quest panel shows of the step, without its progress, the pointing hand and the picture's background.
struct QuestSerializedInfo {
    DESCRIBED(QuestSerializedInfo);
    struct RequirementData {
        std::string Json; ///< the requirement, as its `Save` wrote it
        std::string Type; ///< name of the requirement's class
        DESCRIBED(RequirementData);
    };

    static QuestSerializedInfo From(const QuestInfo& info, const ShowData& data);
    QuestInfo ToQuestInfo() const;
    /// Entries whose `Type` is no class of requirement are logged and left out.
    std::vector<std::shared_ptr<IRequirement>> CreateRequirements() const;

    std::string text, localizedKeyQuest, localizedKeyResource;
    std::string iconKey; ///< name of the picture in the `QuestIconsCollection`
    float fontSize = 0, fontSizeMin = 0;
    std::vector<RequirementData> requirements;
    bool showProgressBar = false;
};
