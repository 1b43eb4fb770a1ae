#pragma once
#include "save/migration/MigrationAction.hpp"

/// Gives new screws to players who have spent theirs on the hoover and still need some for the bike.
class GiveScrewsForBike final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
