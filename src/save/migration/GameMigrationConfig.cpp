/*
 * Describes the asset without fields, as its list of steps is code.
 */
#include "save/migration/GameMigrationConfig.hpp"

DESCRIBE(GameMigrationConfig) {}
