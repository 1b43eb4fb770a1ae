/*
 * Sets `IsDone` in the record "vadaderi_branch1" when its current quest lies beyond the last one.
 * Without the record it skips.
 */
#include "migrations/steps/QuestBranchControllerDoneFix.hpp"
#include "save/migration/StoredRecord.hpp"

MigrationAction::MigrationStatus QuestBranchControllerDoneFix::Run(Json& document, Result& result)
{
    constexpr int lastQuestID = 55;
    StoredRecord branch = StoredRecord::External(document, "vadaderi_branch1");
    if (!branch) return MigrationStatus::SKIP;
    // 55 is still skipped; 56 is the first ID that passes.
    if (branch.GetInt("CurrentQuestID") <= lastQuestID) {
        result = {"Игрок не прошел всю цепочку 1 Вададери, не назначаем"};
        return MigrationStatus::SKIP;
    }
    branch.Set("IsDone", true);
    return MigrationStatus::APPLY;
}
