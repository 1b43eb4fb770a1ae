#pragma once
#include "save/migration/MigrationAction.hpp"

/// Tools and clothes in the bag get the name by which saves know an equipment slot today.
class RestoreInventoryEquipmentItemsAssemblies final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
