#pragma once
#include "save/migration/MigrationAction.hpp"

/// Who has spent his screws on the hoover while the bike still needs them gets new ones.
class GiveScrewsForBike final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
