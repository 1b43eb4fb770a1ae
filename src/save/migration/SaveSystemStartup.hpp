#pragma once
#include "save/migration/MigrationService.hpp"

class SaveMethod;

/// Reads the stored save document before the first scene wakes, and tells how its migration went. When the game begins
/// in its loading scene, that is shown meanwhile.
class SaveSystemStartup {
public:
    static void Initialize();
    /// Gives the game its document, unless it has one. When that cannot be, the game ends and nothing is written.
    static Routine ReadDocument(bool async);

    static bool IsMigrationDone();    ///< the game has had its document
    static bool IsMigrationApplied(); ///< steps have run, even if one has failed
    static const MigrationResult& MigrationResultInfo();
    static const Json& LastAppliedMigrationDifference(); ///< null when nothing has changed

private:
    static Routine ReadAndMigrate(SaveMethod& method, bool async);
};
