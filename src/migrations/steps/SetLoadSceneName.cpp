/*
 * Writes the scene to load into the external saves, unless it is already the stored one. The two
 * steps for Harrowton first check the state of the quests or the expedition, then go through the
 * same `Run`.
 */
#include "migrations/steps/SetLoadSceneName.hpp"
#include "migrations/records/HarrowtonMigrationHelper.hpp"
#include "migrations/records/QuestsMigrationUtility.hpp"

static constexpr std::string_view loadSceneKey = "Load_Scene";

// False if no scene is stored, so that `SetLoadSceneName` then writes one.
static bool IsLoadScene(Json& document, std::string_view name)
{
    const Json* const stored =
        MigrationAction::FindValue(&MigrationAction::GetExternalSavesToken(document), loadSceneKey);
    return stored && stored->ToText() == name;
}

MigrationAction::MigrationStatus SetLoadSceneName::Run(Json& document, Result& result)
{
    if (IsLoadScene(document, _name)) {
        result = {"Current scene name is same"};
        return MigrationStatus::SKIP;
    }
    GetExternalSavesToken(document).Set(loadSceneKey, _name);
    return MigrationStatus::APPLY;
}

MigrationAction::MigrationStatus SetLoadSceneNameHarrowton::Run(Json& document, Result& result)
{
    if (!HarrowtonMigrationHelper::IsInHarrowtonSequence(document, result)) return MigrationStatus::SKIP;
    // The class name is needed: a plain `Run` would call this method again without end.
    return SetLoadSceneName::Run(document, result);
}

MigrationAction::MigrationStatus RestoreHarrowtonSceneBug::Run(Json& document, Result& result)
{
    // A player who is saved elsewhere keeps his scene, even if the event is lost.
    if (!HarrowtonMigrationHelper::HasLostItsEvent(document) || !IsLoadScene(document, HarrowtonMigrationHelper::scene))
        return MigrationStatus::SKIP;
    return SetLoadSceneName(QuestsMigrationUtility::homeScene).Run(document, result);
}
