/*
 * Corrects the expedition records of players whose story and place no longer fit together. Each
 * step reads levels, flags, treasures and quests, and writes only if they all point to the case it
 * is for. All three leave an expedition alone while the save would load inside it.
 */
#include "migrations/steps/MissedMeetings.hpp"
#include "migrations/records/HarrowtonMigrationHelper.hpp"
#include "migrations/records/QuestsMigrationUtility.hpp"

/// A level that he is in stays as it is.
static bool IsIn(std::string_view scene, Json& document)
{
    // A save that names no scene counts as being elsewhere, so the repairs go ahead.
    const Json* const saved = MigrationAction::GetExternalSavesToken(document).Find("Load_Scene");
    return saved && saved->AsText() == scene;
}

MigrationAction::MigrationStatus LeadBackToTheDog::Run(Json& document, Result&)
{
    constexpr int garage = 1; // the level, counted from 0
    StoredRecord town = HarrowtonMigrationHelper::OpenExpedition(document);
    // Applies from stored level 2 on, between the two quests, while the tools have no treasure
    // record. Setting the level to 1 makes the first condition false, so a second run changes
    // nothing.
    const bool hasMissedIt = town.GetInt("Level") > garage && !IsIn(HarrowtonMigrationHelper::scene, document) &&
                             !GetExternalSavesToken(document).Find("treasure_done_Smiths Tools") &&
                             QuestsMigrationUtility::IsQuestDone(document, "quest_harrowton") &&
                             !QuestsMigrationUtility::IsQuestDone(document, "quest_tech_station");
    if (hasMissedIt) town.Set("Level", garage);
    return AppliedIf(hasMissedIt);
}

MigrationAction::MigrationStatus FreeTheTraderAtHome::Run(Json& document, Result&)
{
    StoredRecord ranch = StoredRecord::External(document, "expedition_Loneranch Expedition.data");
    const StoredRecord shop = StoredRecord::InScene(document, QuestsMigrationUtility::homeScene, "trader_shop");
    // Either sign is enough: a shop above level 0 or the finished quest.
    const bool isFree = shop.GetInt("level") > 0 || QuestsMigrationUtility::IsQuestDone(document, "quest_more_seeds");
    if (!ranch || !isFree || IsIn("Expedition Farm", document)) return MigrationStatus::SKIP;
    // Replaces the whole list by a single level, which is kept as a string of JSON text, as in
    // `TransferCurrentExpeditionEventData`.
    Json levels = Json::List();
    levels.Items().emplace_back(R"({"IsGoalComplete":true})"); // of the only event there
    ranch.Set("LevelsData", std::move(levels));
    ranch.Set("Event", "");
    ranch.Set("NeedEraseProgress", true);
    return MigrationStatus::APPLY;
}

MigrationAction::MigrationStatus LeaveTheEmptyGarage::Run(Json& document, Result&)
{
    StoredRecord town = HarrowtonMigrationHelper::OpenExpedition(document);
    // No other level stays once it has begun.
    const bool hasBegun = StoredRecord(town.Content(), "LevelData").GetBool("IsStarted") &&
                          town.GetText("Event").empty() && !town.GetBool("NeedEraseProgress");
    // The garage is empty when its level has begun, the player is elsewhere and the dog is freed.
    const bool isEmpty = hasBegun && !IsIn(HarrowtonMigrationHelper::scene, document) &&
                         GetExternalSavesToken(document).Find("treasure_done_Freed Dog");
    if (!isEmpty) return MigrationStatus::SKIP;
    town.Set("Level", town.GetInt("Level") + 1);
    // Besides its use for the expedition, this flag makes `hasBegun` false on a second run, so the
    // level cannot rise twice.
    town.Set("NeedEraseProgress", true);
    return MigrationStatus::APPLY;
}
