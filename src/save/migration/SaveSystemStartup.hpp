#pragma once
#include "save/migration/MigrationService.hpp"

class SaveMethod;

/// Reads the stored save document before the first scene wakes, and tells how the document's migration went.
class SaveSystemStartup {
public:
    static void Initialize();
    /// Reads the game's document, once. If the storage fails, the game ends without writing anything.
    static Routine ReadDocument(bool async);

    static bool IsMigrationDone();    ///< true once the game has its document
    static bool IsMigrationApplied(); ///< true = steps have run, successful or not
    static const MigrationResult& MigrationResultInfo();
    static const Json& LastAppliedMigrationDifference(); ///< null when nothing has changed

private:
    static Routine ReadAndMigrate(SaveMethod& method, bool async);
};
