/*
 * Tells from the quest records of the home scene where the player stands in the story, and can
 * take back a finished quest. The range check and the reopening both rest on the same reading of
 * `isDone`.
 */
#include "migrations/records/QuestsMigrationUtility.hpp"
#include "save/migration/StoredRecord.hpp"

bool QuestsMigrationUtility::IsInsideQuestsRange(Json& document, const Range& range, MigrationAction::Result& message)
{
    const Json* const quests = MigrationAction::GetSceneSavesToken(document, homeScene);
    // A record for the last quest is enough to be behind, done or not.
    const bool isBehind = MigrationAction::FindValue(quests, range.endQuestSaveKey);
    if (!isBehind && IsQuestDone(document, range.startQuestSaveKey)) return true;
    // Written only when the answer is false.
    message = {isBehind ? range.behind : range.before};
    return false;
}

bool QuestsMigrationUtility::IsQuestDone(Json& document, std::string_view questSaveKey)
{
    return StoredRecord::InScene(document, homeScene, questSaveKey).GetBool("isDone");
}

bool QuestsMigrationUtility::TryReopenQuest(Json& document, std::string_view questSaveKey)
{
    if (!IsQuestDone(document, questSaveKey)) return false;
    StoredRecord::InScene(document, homeScene, questSaveKey).Set("isDone", false);
    return true;
}
