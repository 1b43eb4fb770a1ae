#pragma once
#include "kernel/assets/TextAsset.hpp"
#include "save/migration/MigrationAction.hpp"

/// The steps by which this game repairs the saves of its older versions.
class GameMigrationConfig final : public Asset, public IMigrationConfig {
public:
    DESCRIBED(GameMigrationConfig);
    std::vector<std::shared_ptr<MigrationAction>> SetupConfig() const override;

private:
    /// Authored entries that replace those of old saves: see `MigrationSnapshotApplier`.
    Ref<TextAsset> _1_5_0_snapshot, _2_0_0_snapshot;
};
