/*
 * Supplies an empty list of migration steps, so `MigrationService::Run` takes a document with a
 * readable counter as up to date.
 */
#pragma once
#include "engine/object/Asset.hpp"
#include "save/migration/MigrationAction.hpp"

/// The steps of this game.
class GameMigrationConfig final : public Asset, public IMigrationConfig {
public:
    DESCRIBED(GameMigrationConfig);
    std::vector<std::shared_ptr<MigrationAction>> SetupConfig() const override { return {}; }
};
