#pragma once
#include "save/migration/MigrationService.hpp"

/// Reads the stored save document before the first scene wakes, and tells how its migration went. When the game begins
/// in its loading scene, that is shown meanwhile.
class SaveSystemStartup {
public:
    static void Initialize();

    static bool IsMigrationApplied(); ///< steps have run, even if one has failed
    static const MigrationResult& MigrationResultInfo();
    static const Json& LastAppliedMigrationDifference(); ///< null when nothing has changed
};
