#pragma once
#include "save/migration/MigrationAction.hpp"

/// Replaces the outdated class name that older saves have for the tools and clothes in the player's bag.
class RestoreInventoryEquipmentItemsAssemblies final : public MigrationAction {
public:
    MigrationStatus Run(Json& document, Result& result) override;
};
