#pragma once
#include "save/migration/MigrationAction.hpp"

/// A save from before there were cloud saves goes up whole when they are first switched on.
class FirstTimeEnableCloudSave final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
