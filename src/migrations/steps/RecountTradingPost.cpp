/*
 * Empties the saved conditions of "quest_trading_post" if there are exactly five of them.
 */
#include "migrations/steps/RecountTradingPost.hpp"
#include "migrations/records/QuestsMigrationUtility.hpp"
#include "save/migration/StoredRecord.hpp"

MigrationAction::MigrationStatus RecountTradingPost::Run(Json& document, Result&)
{
    constexpr std::size_t formerConditions = 5;
    StoredRecord quest = StoredRecord::InScene(document, QuestsMigrationUtility::homeScene, "quest_trading_post");
    const bool isFormer = quest.GetItems("conditionsSaveData").size() == formerConditions;
    // The empty list no longer has five entries, so a second run changes nothing.
    if (isFormer) quest.Set("conditionsSaveData", Json::List());
    return AppliedIf(isFormer);
}
