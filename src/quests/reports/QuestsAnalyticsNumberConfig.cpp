/*
 * Numbers quests by counting through the scenes in ascending order of their keys, so adding a
 * quest shifts the numbers of those after it.
 */
#include "quests/reports/QuestsAnalyticsNumberConfig.hpp"
#include <algorithm>

DESCRIBE(QuestsAnalyticsNumberConfig::QuestData) { FIELDS(Tags); }
DESCRIBE(QuestsAnalyticsNumberConfig) { FIELDS(_scenesQuestData); }

std::optional<int> QuestsAnalyticsNumberConfig::GetQuestID(std::string_view questName) const
{
    std::vector<int> scenes = _scenesQuestData.Keys();
    std::ranges::sort(scenes);

    int id = 0;
    // If scene 0 lists two quests, the first one of scene 3 gets 3. A name listed twice gets its
    // first place.
    for (const int scene : scenes)
        for (const std::string& tag : _scenesQuestData.Find(scene)->Tags)
            if (++id; tag == questName) return id;
    return {};
}

int QuestsAnalyticsNumberConfig::GetQuestsCount(int sceneID) const
{
    const QuestData* const scene = _scenesQuestData.Find(sceneID);
    return scene ? int(scene->Tags.size()) : 0;
}

void QuestsAnalyticsNumberConfig::Clear(int sceneID)
{
    if (QuestData* const scene = _scenesQuestData.Find(sceneID)) scene->Tags.clear();
}
