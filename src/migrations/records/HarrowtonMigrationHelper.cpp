/*
 * Answers where a save stands in the Harrowton story. The two sequence checks pass their quests to
 * QuestsMigrationUtility, which also fills the message, and the expedition's record is opened in
 * one place for all who need it.
 */
#include "migrations/records/HarrowtonMigrationHelper.hpp"
#include "migrations/records/QuestsMigrationUtility.hpp"

bool HarrowtonMigrationHelper::IsInHarrowtonSequence(Json& document, MigrationAction::Result& message)
{
    constexpr std::string_view towerQuest = "4151539640532753023-2454109935264653652";
    constexpr std::string_view metalPlateQuest = "4151539640532753023-7179281841765381771";
    return QuestsMigrationUtility::IsInsideQuestsRange(document, {towerQuest, metalPlateQuest}, message);
}

bool HarrowtonMigrationHelper::IsInHarrowton_2_Sequence(Json& document, MigrationAction::Result& message)
{
    constexpr std::string_view openingQuest = "4151539640532753023-7490749716753185321";
    constexpr std::string_view tarpQuest = "4151539640532753023-3029510310285770993";
    return QuestsMigrationUtility::IsInsideQuestsRange(
        document, {openingQuest, tarpQuest, "mine the tarp started", "go to harrowton 2 not done"}, message);
}

StoredRecord HarrowtonMigrationHelper::OpenExpedition(Json& document)
{
    // The key must match the save exactly, with its space and its ending.
    return StoredRecord::External(document, "expedition_Harrowton Expedition.data");
}

bool HarrowtonMigrationHelper::HasLostItsEvent(Json& document)
{
    const StoredRecord expedition = OpenExpedition(document);
    // The record is tested first, so a save without this expedition does not count as one that
    // lost its event.
    return expedition && expedition.GetText("Event").empty();
}
