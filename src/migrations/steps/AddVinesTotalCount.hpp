#pragma once
#include "save/migration/MigrationAction.hpp"

/// The groups of vines in Vadaderi learn how many they were at first.
class AddVinesTotalCount final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
