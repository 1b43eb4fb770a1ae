#pragma once
#include "save/migration/MigrationAction.hpp"

/// Gives the tools and clothes in the bag the class name that saves use for them today.
class RestoreInventoryEquipmentItemsAssemblies final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
