/*
 * Marks the news to be fetched and, if the old tail quest is done, takes the player's progress
 * back. That means lower tools, a locked recipe, no wooden frames, enough wrenches and finally a
 * snapshot applied to the document. The results of both bag changes and the snapshot are joined
 * into one.
 */
#include "migrations/steps/RevertTailProgress.hpp"
#include "backend/mail/MailMigrationUtility.hpp"
#include "migrations/MigrationSnapshotApplier.hpp"
#include "migrations/records/CraftTableMigrationUtility.hpp"
#include "migrations/records/PlayerInventoryMigrationUtility.hpp"
#include "migrations/records/QuestsMigrationUtility.hpp"

MigrationAction::MigrationStatus RevertTailProgress::Run(Json& document, Result& result)
{
    using Bag = PlayerInventoryMigrationUtility;
    constexpr std::string_view tailQuest = "4151539640532753023-550002015663515704";
    constexpr int pickaxeLevel = 9, hooverLevel = 8, wrenchCount = 6;

    // Stands before the quest check, because players who are skipped below get the news too.
    MailMigrationUtility::SetMailToFetch(document, "local_major_update_150", true);
    if (!QuestsMigrationUtility::IsQuestDone(document, tailQuest)) return MigrationStatus::SKIP;

    MailMigrationUtility::SetMailToFetch(document, "local_major_update_apologize_150", true);
    // Levels as the player sees them: 9 is stored as 8.
    Bag::TrySetEquipmentLevel(document, "Pickaxe", pickaxeLevel);
    Bag::TrySetEquipmentLevel(document, "Hoover", hooverLevel);
    CraftTableMigrationUtility::SetRecipeUnlockState(document, "Wooden Frame Table Recipe", false);

    Result frames, wrenches, snapshot;
    Bag::TrySetItemAmount(document, "Wooden Frame", 0, frames, {.compareAmount = [](int has) { return has != 0; }});
    // With 4 wrenches the player gets 6, with 8 he keeps them, and without an entry he gets a new
    // one with 6.
    Bag::TrySetItemAmount(document, "Wrench", wrenchCount, wrenches,
                          {.compareAmount = [](int has) { return has < wrenchCount; },
                           .itemNotFoundAction = Bag::ItemNotFoundAction::CreateNew});
    MigrationSnapshotApplier(_snapshot, false).Run(document, snapshot);
    result = frames + wrenches + snapshot;
    return MigrationStatus::APPLY;
}
