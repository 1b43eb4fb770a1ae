#pragma once
#include "save/migration/MigrationService.hpp"

class SaveMethod;

/// Reads the stored save document before the first scene wakes, and tells how its migration went. If the game starts in
/// its loading scene, the player sees that scene meanwhile.
class SaveSystemStartup {
public:
    static void Initialize();
    /// Reads the game's document, unless it is there already. If the storage fails, the game ends and nothing is
    /// written.
    static Routine ReadDocument(bool async);

    static bool IsMigrationDone();    ///< true once the game has its document
    static bool IsMigrationApplied(); ///< steps have run, even if one has failed
    static const MigrationResult& MigrationResultInfo();
    static const Json& LastAppliedMigrationDifference(); ///< null when nothing has changed

private:
    static Routine ReadAndMigrate(SaveMethod& method, bool async);
};
