#pragma once
#include "engine/object/Routine.hpp"
#include "save/document/GlobalSaveConfig.hpp"
#include "save/migration/MigrationAction.hpp"

/// How the migration of a save document went.
struct MigrationResult {
    bool IsSucceded = false; ///< the steps have run, and none has failed
    bool IsApplied = false;  ///< one of the steps has changed something
    Json ActionsResult;      ///< what each step has reported, under "<index>_<class>"; null when no step has run
    int ExecutionTimeMs = 0;

    Json ToJson() const;
};

struct Migration {
    bool hasRun = false; ///< false when the document was up to date
    MigrationResult result;
    Json difference; ///< what has changed in the document, from `Utilities::JsonFindDiff`

    bool HasFailed() const { return hasRun && !result.IsSucceded; }
};

/// Brings save documents up to date by the steps of the game's `IMigrationConfig`. A document runs each step once. When
/// a step fails, the document stays as it was. The game goes on with this document and marks it as up to date, so the
/// steps never run on it again.
class MigrationService {
public:
    /// Changes the document in memory. `async`: true = the game goes on meanwhile, false = it stands still.
    static RoutineOf<Migration> Run(std::shared_ptr<GlobalSaveConfig> save, bool async);
    /// Copies `load`, brings the copy up to date, and makes it the game's document. `autoLockSaves`: true = the current
    /// scene cannot change the new document. Throws `Cancelled` if the saves are wiped or the game gets another
    /// document before this is done.
    static RoutineOf<std::shared_ptr<GlobalSaveConfig>>
    RuntimeApplySaveMigration(std::shared_ptr<GlobalSaveConfig> load, bool autoLockSaves);
    /// From now on the document of the game counts as up to date.
    static void SetToLastMigrationStep();

private:
    using Steps = std::vector<std::shared_ptr<MigrationAction>>;
    static Steps GetMigrationsActionsList();
    static bool RunMigrationsList(const Steps& steps, int migrationStep, Json& document, MigrationResult& result);
};
