#pragma once
#include "save/migration/MigrationAction.hpp"

/// Adds to the record of each group of vines in Vadaderi how many vines it had at first.
class AddVinesTotalCount final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
