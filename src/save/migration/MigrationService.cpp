/*
 * Brings a save document up to date by running the steps that it has not been through. `Run` reads
 * the counter, turns the save into JSON, lets the steps edit a draft and reads the draft back; the
 * passed config changes only once all of that has worked. `RuntimeApplySaveMigration` does this
 * with a copy of a loaded document and then makes the copy the game's own. The counter is also the
 * index of the first step still to run, so it depends on the order of the list.
 */
#include "save/migration/MigrationService.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Jobs.hpp"
#include "engine/time/Stopwatch.hpp"
#include "kernel/assets/RootDatabase.hpp"
#include "kernel/utilities/Utilities.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/document/SaveStore.hpp"

/// The entry that says how many steps a document has been through.
static constexpr std::string_view migrationStepKey = "migration_step";

Json MigrationResult::ToJson() const
{
    Json json = Json::Object();
    json.Set("ExecutionTimeMs", double(ExecutionTimeMs));
    json.Set("IsSucceded", IsSucceded);
    json.Set("IsApplied", IsApplied);
    json.Set("ActionsResult", ActionsResult);
    return json;
}

MigrationService::Steps MigrationService::GetMigrationsActionsList()
{
    const Ref config = RootDatabase::GetInterface<IMigrationConfig>();
    return config ? config->SetupConfig() : Steps();
}

static int ReadMigrationStep(const GlobalSave& save)
{
    const auto* const step = save.ExternalSaves().saveDatas.Find(migrationStepKey);
    try {
        // No entry, or one without a value, counts as 0 steps. A negative number is treated like
        // unreadable text.
        const int count = step ? Json::Parse(step->value_or("0")).AsInt() : 0;
        if (count >= 0) return count;
    } catch (const JsonError&) {
    }
    SaveDamage::Report(migrationStepKey);
    throw std::runtime_error("its counter is unreadable");
}

void MigrationService::SetToLastMigrationStep()
{
    Log::Info("First version, set to last migration step");
    // A new save has nothing to migrate: with 3 steps its counter starts at 3, and `Run` returns
    // early.
    SaveServicePrefs::SetInt(migrationStepKey, int(GetMigrationsActionsList().size()), "migrations");
}

namespace {

// What takes long with a large document is done on another thread, before the steps and after them.

struct MigrationDraft {
    Json original, document;
};
MigrationDraft MakeDraft(const GlobalSave& save)
{
    Json original = Json::Parse(save.Write());
    Json document = original;
    return {std::move(original), std::move(document)};
}

struct MigratedSave {
    GlobalSave save;
    Json difference;
};
MigratedSave ReadBack(const MigrationDraft& draft)
{
    // The draft is read as a `GlobalSave` before the caller's save is replaced, so a result that
    // cannot be read fails the migration and changes nothing.
    return {GlobalSave::Read(draft.document.Write()), Utilities::JsonFindDiff(draft.original, draft.document)};
}

}

// Blocks the thread that runs it until the job is done, unless `async` is set.
template <class T> static RoutineOf<T> Finish(Job<T> job, bool async)
{
    if (async) co_return co_await job.Result();
    co_return job.Wait();
}

RoutineOf<Migration> MigrationService::Run(std::shared_ptr<GlobalSaveConfig> save, bool async)
{
    const Stopwatch stopwatch;
    Migration migration;
    MigrationResult& result = migration.result;
    const Steps steps = GetMigrationsActionsList();
    try {
        const int migrationStep = ReadMigrationStep(save->Save);
        // Also true if the document has been through more steps than this list has.
        if (migrationStep >= int(steps.size())) {
            Log::Info("All migrations was completed before");
            co_return migration;
        }
        Log::Info("Run migration. Initial step: " + std::to_string(migrationStep));
        const auto parsing = Jobs::Start([save = save->Save] { return MakeDraft(save); });
        MigrationDraft draft = co_await Finish(parsing, async);
        Json& document = draft.document;
        if (RunMigrationsList(steps, migrationStep, document, result)) {
            MigrationAction::GetExternalSavesToken(document).Set(migrationStepKey, int(steps.size()));
            // `document` refers into `draft`, so it must not be used after this move.
            const auto reading = Jobs::Start([draft = std::move(draft)] { return ReadBack(draft); });
            MigratedSave migrated = co_await Finish(reading, async);
            save->Save = std::move(migrated.save);
            migration.difference = std::move(migrated.difference);
            result.IsSucceded = true;
        }
    } catch (const std::exception& error) {
        Log::Error(std::string("The save document cannot be migrated: ") + error.what());
    }
    migration.hasRun = true;
    result.ExecutionTimeMs = int(stopwatch.Milliseconds());
    // With an `APPLY` before a `FAILURE`, `IsApplied` is true by now, yet the draft was dropped
    // and nothing has been applied.
    result.IsApplied &= result.IsSucceded;
    if (result.IsSucceded)
        Log::Info("Migration succeded, set step to: " + std::to_string(steps.size()) +
                  ". Results: " + result.ToJson().Write());
    else
        Log::Error("Migration failed, results: " + result.ToJson().Write());
    co_return migration;
}

/// Returns false when a step has failed.
bool MigrationService::RunMigrationsList(const Steps& steps, int migrationStep, Json& document, MigrationResult& result)
{
    using Status = MigrationAction::MigrationStatus;
    result.ActionsResult = Json::Object();
    for (int i = migrationStep; i < int(steps.size()); ++i) {
        // Stays `FAILURE` when the step throws, so an exception ends the list below.
        Status status = Status::FAILURE;
        std::string text;
        try {
            MigrationAction::Result info;
            status = steps[i]->Run(document, info);
            // In the order of `MigrationStatus`, whose value is the index.
            constexpr const char* names[] = {"FAILURE", "SKIP", "APPLY"};
            text = std::string(names[int(status)]) + ". Info: " + info.Info();
        } catch (const std::exception& error) {
            text = std::string("ERROR. Info: ") + error.what();
        }
        const std::string name = TypeInfo::ReadableName(typeid(*steps[i]));
        result.ActionsResult.Set(std::to_string(i) + "_" + std::string(TypeInfo::ShortName(name)), "Status: " + text);
        if (status == Status::FAILURE) return false;
        result.IsApplied |= status == Status::APPLY;
    }
    return true;
}

RoutineOf<std::shared_ptr<GlobalSaveConfig>>
MigrationService::RuntimeApplySaveMigration(std::shared_ptr<GlobalSaveConfig> load, bool autoLockSaves)
{
    const Stopwatch stopwatch;
    const auto copy = load->Copy();
    const Ref service = SaveService::GetInstance();
    if (service && autoLockSaves) service->LockSetSaves = true;
    // Taken before the wait, because `UntilReplaced` returns a new token once the old one is
    // cancelled.
    const Cancellation outdated = SaveStore::Get().UntilReplaced();
    const Migration migration = co_await Run(copy, true);
    // Leaves before the copy is installed, so it cannot displace a document that was set during
    // the wait.
    if (outdated.IsCancelled()) throw Cancelled();
    // `Run` has left the copy's entries as loaded. With the full count they pass as migrated, and
    // the next `Run` does not try these steps again.
    if (migration.HasFailed())
        copy->Save.ExternalSaves().saveDatas[migrationStepKey] = std::to_string(GetMigrationsActionsList().size());
    Log::Info("end load preset, time ms " + std::to_string(int(stopwatch.Milliseconds())));
    SaveService::SetGlobalConfig(copy);
    if (migration.result.IsSucceded) SaveService::ForceSave();
    co_return copy;
}
