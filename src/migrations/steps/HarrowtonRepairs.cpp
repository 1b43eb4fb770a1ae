/*
 * Repairs saves that stand inside one of the two quest sequences of Harrowton, one kind of damage
 * per step. A step first asks whether the player is in its sequence and skips him if not. Then a
 * helper makes the repair if it is needed, and `Answer` turns the helper's bool into a message and
 * a status. Only the last step, which removes the saves of the scene, does without `Answer`. The
 * steps keep no state: each helper works on the document that it is given.
 */
#include "migrations/steps/HarrowtonRepairs.hpp"
#include "migrations/records/HarrowtonMigrationHelper.hpp"
#include "migrations/records/QuestsMigrationUtility.hpp"

namespace {

using Harrowton = HarrowtonMigrationHelper;

// The lock of level 2 is closed again during the first sequence, the lock of level 3 during the
// second.
constexpr std::string_view LockHarrowton2ByTreasureKey = "4151539640532753023-5399135598838163431";
constexpr std::string_view LockHarrowton3ByTreasureKey = "4151539640532753023-1139740223922246142";

// Each of these tells whether there was something to repair.

bool RestoreEvent(Json& document, std::string_view event)
{
    // Leaves before writing, so an event that is not lost is never replaced.
    if (!Harrowton::HasLostItsEvent(document)) return false;
    Harrowton::OpenExpedition(document).Set("Event", event);
    return true;
}

// Sets a flag inside the expedition's "LevelData" to false. `TransferCurrentExpeditionEventData`
// empties that member and moves its content to "LevelsData", so this helper is for saves which
// that step has not yet changed.
bool ClearLevelFlag(Json& document, std::string_view flag)
{
    StoredRecord expedition = Harrowton::OpenExpedition(document);
    StoredRecord level(expedition.Content(), "LevelData");
    // A flag that is already false is not written, so that the step reports a change only when
    // there is one.
    if (!level.GetBool(flag)) return false;
    level.Set(flag, false);
    // `level` works on a part of the expedition's content, so the expedition has to be stored as
    // well after the change.
    expedition.Store();
    return true;
}

/// `level` counts from 0, the messages from 1.
bool LowerLevel(Json& document, int level)
{
    StoredRecord expedition = Harrowton::OpenExpedition(document);
    // The level can only go down. With `level` 1, a stored 3 becomes 1, while a stored 0 or 1
    // stays as it is.
    if (expedition.GetInt("Level") <= level) return false;
    expedition.Set("Level", level);
    return true;
}

// Replaces whatever the sequence check has put into `result`, in both cases.
MigrationAction::MigrationStatus Answer(bool isRepaired, MigrationAction::Result& result, const char* applied,
                                        const char* skipped)
{
    result = {isRepaired ? applied : skipped};
    return MigrationAction::AppliedIf(isRepaired);
}

}

// The number in the event's name counts from 1: "Tutor 1" belongs to the level that
// `ResetHarrowtonLevel` stores as 0.
MigrationAction::MigrationStatus RestoreHarrowtonExpeditionEvent::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowtonSequence(document, result)) return MigrationStatus::SKIP;
    return Answer(RestoreEvent(document, "Tutor 1"), result,
                  "harrowton 1 quest sequence not completed, and event is null",
                  "harrowton 1 quest sequence not completed, and event is Tutor 1");
}

// The same repair for the second sequence, with "Tutor 2" for the level that is stored as 1.
MigrationAction::MigrationStatus RestoreHarrowtonLevel2ExpeditionEvent::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowton_2_Sequence(document, result)) return MigrationStatus::SKIP;
    return Answer(RestoreEvent(document, "Tutor 2"), result,
                  "harrowton 2 quest sequence not completed, and event is null, set event to Tutor 2",
                  "harrowton 2 quest sequence not completed, and event is Tutor 2");
}

// The flag forbids entering, so clearing it is what opens the level.
MigrationAction::MigrationStatus HarrowtonEnableEnter::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowtonSequence(document, result)) return MigrationStatus::SKIP;
    return Answer(ClearLevelFlag(document, "IsDisableEnter"), result,
                  "harrowton 1 quest sequence not completed, and is disable enter = true",
                  "harrowton 1 quest sequence not completed, and is disable enter = false");
}

MigrationAction::MigrationStatus Harrowton2EnableEnter::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowton_2_Sequence(document, result)) return MigrationStatus::SKIP;
    return Answer(ClearLevelFlag(document, "IsDisableEnter"), result,
                  "harrowton 2 quest sequence not completed, and is disable enter = true",
                  "harrowton 2 quest sequence not completed, and is disable enter = false");
}

// Touches only the goal flag. A level that is also closed to the player needs
// `HarrowtonEnableEnter` besides.
MigrationAction::MigrationStatus HarrowtonDisableCompleted::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowtonSequence(document, result)) return MigrationStatus::SKIP;
    return Answer(ClearLevelFlag(document, "IsGoalComplete"), result,
                  "harrowton 1 quest sequence not completed, and is goal complete = true",
                  "harrowton 1 quest sequence not completed, and is goal complete = false");
}

MigrationAction::MigrationStatus Harrowton2DisableCompleted::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowton_2_Sequence(document, result)) return MigrationStatus::SKIP;
    return Answer(ClearLevelFlag(document, "IsGoalComplete"), result,
                  "harrowton 2 quest sequence not completed, and is goal complete = true",
                  "harrowton 2 quest sequence not completed, and is goal complete = false");
}

// The quest keeps its record and only loses its `isDone` mark, so `IsInsideQuestsRange` would
// still count it as started.
MigrationAction::MigrationStatus LockHarrowton2QuestDisable::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowtonSequence(document, result)) return MigrationStatus::SKIP;
    return Answer(QuestsMigrationUtility::TryReopenQuest(document, LockHarrowton2ByTreasureKey), result,
                  "Lock Harrowton2 By Treasure is done",
                  "harrowton 1 quest sequence not completed, and quest not done");
}

MigrationAction::MigrationStatus LockHarrowton3QuestDisable::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowton_2_Sequence(document, result)) return MigrationStatus::SKIP;
    return Answer(QuestsMigrationUtility::TryReopenQuest(document, LockHarrowton3ByTreasureKey), result,
                  "Lock Harrowton3 By Treasure is done",
                  "harrowton 2 quest sequence not completed, and quest not done");
}

// Stored level 0 is level 1 in the messages: a player at stored level 2 goes back to 0.
MigrationAction::MigrationStatus ResetHarrowtonLevel::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowtonSequence(document, result)) return MigrationStatus::SKIP;
    return Answer(LowerLevel(document, 0), result,
                  "harrowton 1 quest sequence not completed, and expedition level more than one",
                  "harrowton 1 quest sequence not completed, and expedition level is 1");
}

// Stored level 1 is level 2 in the messages, so a player who is still at stored level 0 is not
// moved forward.
MigrationAction::MigrationStatus ResetHarrowton2Level::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowton_2_Sequence(document, result)) return MigrationStatus::SKIP;
    return Answer(LowerLevel(document, 1), result,
                  "harrowton 2 quest sequence not completed, and expedition level more than 2",
                  "harrowton 2 quest sequence not completed, and expedition level is 2");
}

MigrationAction::MigrationStatus ResetHarrowtonProgress::Run(Json& document, Result& result)
{
    if (!Harrowton::IsInHarrowtonSequence(document, result)) return MigrationStatus::SKIP;
    // The order matters: the right side of `&&` removes the saves of the scene, and must not run
    // unless the event is lost. The status then follows what `Remove` returns.
    return AppliedIf(Harrowton::HasLostItsEvent(document) && document.Find("ScenesSaves")->Remove(Harrowton::scene));
}
