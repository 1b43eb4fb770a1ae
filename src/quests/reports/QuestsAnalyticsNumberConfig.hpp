#pragma once

#include "engine/object/Asset.hpp"
#include "kernel/collections/EngineSerializedDictionary.hpp"
#include <optional>

/// The names of all main quests, scene by scene. A quest's number is its place among them, from 1.
class QuestsAnalyticsNumberConfig final : public Asset {
public:
    DESCRIBED(QuestsAnalyticsNumberConfig);

    struct QuestData {
        std::vector<std::string> Tags;
        DESCRIBED(QuestData);
    };

    std::optional<int> GetQuestID(std::string_view questName) const; ///< none when it is not listed
    int GetQuestsCount(int sceneID) const;
    const EngineSerializedDictionary<int, QuestData>& Scenes() const { return _scenesQuestData; }

    void AddQuest(std::string questName, int sceneID) { _scenesQuestData[sceneID].Tags.push_back(questName); }
    void Clear(int sceneID);

private:
    EngineSerializedDictionary<int, QuestData> _scenesQuestData;
};
