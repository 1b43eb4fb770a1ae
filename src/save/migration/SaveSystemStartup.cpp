#include "save/migration/SaveSystemStartup.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/object/Routines.hpp"
#include "save/SaveService.hpp"

static const StartupHook saveSystemHook(StartupHook::BeforeFirstScene, &SaveSystemStartup::Initialize);

void SaveSystemStartup::Initialize()
{
    const bool isLoadingScene = Scenes::FindNumber(Scenes::GetActive()) == 0;
    StartRoutine(Engine::Get(), SaveService::Initialize(isLoadingScene));
}

bool SaveSystemStartup::IsMigrationApplied() { return Engine::Get().Shared<Migration>().hasRun; }
const MigrationResult& SaveSystemStartup::MigrationResultInfo() { return Engine::Get().Shared<Migration>().result; }
const Json& SaveSystemStartup::LastAppliedMigrationDifference() { return Engine::Get().Shared<Migration>().difference; }
