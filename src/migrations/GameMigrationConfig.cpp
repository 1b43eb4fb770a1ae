/*
 * Builds the ordered list of steps that bring an old save up to date. Each call makes new step
 * objects and hands two of them the text of an authored snapshot: RevertTailProgress gets the
 * first, MigrationSnapshotApplier the second. The steps themselves do their work elsewhere, on the
 * save document; here only their order and their arguments are decided.
 */
#include "migrations/GameMigrationConfig.hpp"
#include "backend/cloud/FirstTimeEnableCloudSave.hpp"
#include "migrations/MigrationSnapshotApplier.hpp"
#include "migrations/records/QuestsMigrationUtility.hpp"
#include "migrations/steps/AddVinesTotalCount.hpp"
#include "migrations/steps/GiveScrewsForBike.hpp"
#include "migrations/steps/HarrowtonRepairs.hpp"
#include "migrations/steps/MissedMeetings.hpp"
#include "migrations/steps/QuestBranchControllerDoneFix.hpp"
#include "migrations/steps/RecountTradingPost.hpp"
#include "migrations/steps/RefactoringUIExpedition.hpp"
#include "migrations/steps/RestoreInventoryEquipmentItemsAssemblies.hpp"
#include "migrations/steps/RevertTailProgress.hpp"
#include "migrations/steps/SetLoadSceneName.hpp"
#include "migrations/steps/TransferCurrentExpeditionEventData.hpp"

// SetupConfig reads the text of both snapshots without asking whether they are set. Both must
// therefore be authored, even when a save is already past the steps that use them, since the list
// is built as a whole.
DESCRIBE(GameMigrationConfig) { FIELDS(_1_5_0_snapshot, _2_0_0_snapshot); }

/// A save remembers a position in this list: add at the end, and never take a step out. A step stands twice where a
/// later version had to repair the same again.
std::vector<std::shared_ptr<MigrationAction>> GameMigrationConfig::SetupConfig() const
{
    // The numbers at the side count from 0, so the last step is 31 and a new one becomes 32.
    // Repeated steps have a position each: HarrowtonEnableEnter stands at 2, 7 and 13,
    // FreeTheTraderAtHome at 29 and 31. Removing a repeat would move all later steps down by one,
    // and a remembered position would then point at a different step. Step 22 passes false, so its
    // snapshot only replaces entries that the save already has and adds none.
    return {
        std::make_shared<RestoreHarrowtonExpeditionEvent>(), // 0
        std::make_shared<RestoreHarrowtonLevel2ExpeditionEvent>(),
        std::make_shared<HarrowtonEnableEnter>(),
        std::make_shared<LockHarrowton2QuestDisable>(),
        std::make_shared<LockHarrowton3QuestDisable>(),
        std::make_shared<HarrowtonDisableCompleted>(), // 5
        std::make_shared<Harrowton2DisableCompleted>(),
        std::make_shared<HarrowtonEnableEnter>(),
        std::make_shared<Harrowton2EnableEnter>(),
        std::make_shared<ResetHarrowtonLevel>(),
        std::make_shared<ResetHarrowton2Level>(), // 10
        std::make_shared<ResetHarrowtonProgress>(),
        std::make_shared<RestoreHarrowtonExpeditionEvent>(),
        std::make_shared<HarrowtonEnableEnter>(),
        std::make_shared<HarrowtonDisableCompleted>(),
        std::make_shared<ResetHarrowtonLevel>(), // 15
        std::make_shared<SetLoadSceneNameHarrowton>(QuestsMigrationUtility::homeScene),
        std::make_shared<RestoreInventoryEquipmentItemsAssemblies>(),
        std::make_shared<TransferCurrentExpeditionEventData>(),
        std::make_shared<RevertTailProgress>(_1_5_0_snapshot->text),
        std::make_shared<GiveScrewsForBike>(), // 20
        std::make_shared<FirstTimeEnableCloudSave>(),
        std::make_shared<MigrationSnapshotApplier>(_2_0_0_snapshot->text, false),
        std::make_shared<RestoreHarrowtonSceneBug>(),
        std::make_shared<AddVinesTotalCount>(),
        std::make_shared<QuestBranchControllerDoneFix>(), // 25
        std::make_shared<RefactoringUIExpedition>(),
        std::make_shared<RecountTradingPost>(),
        std::make_shared<LeadBackToTheDog>(),
        std::make_shared<FreeTheTraderAtHome>(),
        std::make_shared<LeaveTheEmptyGarage>(), // 30
        std::make_shared<FreeTheTraderAtHome>(),
    };
}
