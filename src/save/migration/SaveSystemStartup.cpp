/*
 * Gets the stored save before the first scene wakes, migrates it and makes it the game's document.
 * Initialize starts ReadDocument, which repeats ReadAndMigrate until SaveStore has a document and
 * then raises OnSavesInited. The outcome lies in two objects shared through the Engine, SaveStart
 * and Migration, and the static getters answer from them.
 */
#include "save/migration/SaveSystemStartup.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/object/Routines.hpp"
#include "engine/platform/Log.hpp"
#include "engine/platform/StartFailure.hpp"
#include "save/SaveService.hpp"
#include "save/document/SaveStore.hpp"
#include "save/storage/SaveMethodConfig.hpp"

namespace {
struct SaveStart {
    bool isDone = false;
};
}

static const StartupHook saveSystemHook(StartupHook::BeforeFirstScene, &SaveSystemStartup::Initialize);

void SaveSystemStartup::Initialize()
{
    // The game goes on during the read only in the loading scene, number 0. Started in another
    // scene, it waits, so that scene finds its document.
    const bool isLoadingScene = Scenes::FindNumber(Scenes::GetActive()) == 0;
    StartRoutine(Engine::Get(), ReadDocument(isLoadingScene));
}

Routine SaveSystemStartup::ReadDocument(bool async)
{
    SaveMethod* const method = SaveMethodConfig::GetMethod();
    if (!method) co_return StartFailure::Raise("The game has nowhere to keep its saves");
    try {
        method->RequireWritable();
        while (!SaveStore::Get().Document()) co_await ReadAndMigrate(*method, async);
    } catch (const std::exception& error) {
        co_return StartFailure::Raise(std::string("The saved game cannot be opened: ") + error.what());
    }
    Engine::Get().Shared<SaveStart>().isDone = true;
    SaveService::OnSavesInited.RaiseGuarded();
}

/// Comes to nothing when the stored save is wiped meanwhile, or the game gets another document.
Routine SaveSystemStartup::ReadAndMigrate(SaveMethod& method, bool async)
{
    // Taken before the first wait, so a wipe or a replacement during the read or the migration
    // shows up below. ReadDocument then tries again if there is still no document.
    const Cancellation outdated = SaveStore::Get().UntilReplaced();
    std::optional<GlobalSave> stored;
    if (async && method.SupportAsync())
        stored = co_await method.InitAsync();
    else
        stored = method.Init();

    const auto document = MakeOwned<GlobalSaveConfig>();
    Migration migration;
    if (stored) {
        if (stored->IsEmpty()) SaveDamage::Report("", "The save is damaged: it holds nothing");
        document->Save = std::move(*stored);
        migration = co_await MigrationService::Run(document, async);
    }
    if (outdated.IsCancelled()) co_return;

    Log::Info("Migration elapsed time: " + std::to_string(migration.result.ExecutionTimeMs));
    SaveStore::Get().Replace(document);
    // Must follow Replace, because it marks the document that the game has now. A new game has no
    // old data to convert.
    if (!stored || migration.HasFailed()) MigrationService::SetToLastMigrationStep();
    Engine::Get().Shared<Migration>() = std::move(migration);
    // Reads the shared Migration, so it comes after the move above. When no steps have run,
    // IsSucceded is still false and nothing is saved.
    if (MigrationResultInfo().IsSucceded) SaveService::ForceSave();
}

bool SaveSystemStartup::IsMigrationDone() { return Engine::Get().Shared<SaveStart>().isDone; }
bool SaveSystemStartup::IsMigrationApplied() { return Engine::Get().Shared<Migration>().hasRun; }
const MigrationResult& SaveSystemStartup::MigrationResultInfo() { return Engine::Get().Shared<Migration>().result; }
const Json& SaveSystemStartup::LastAppliedMigrationDifference() { return Engine::Get().Shared<Migration>().difference; }
