#pragma once
#include "save/migration/MigrationAction.hpp"

/// The groups of vines in Vadaderi get a new number in their records: how many vines the group had at first.
class AddVinesTotalCount final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
