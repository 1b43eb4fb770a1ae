#pragma once
#include "save/migration/MigrationAction.hpp"

/// For saves that are older than cloud saving: uploads the whole save when cloud saving is first switched on.
class FirstTimeEnableCloudSave final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
