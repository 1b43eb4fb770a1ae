/*
 * Sets the class name of eleven pieces of equipment in the bag to the one under which
 * `EquipmentItemSlot` is stored now. Without a bag it skips.
 */
#include "migrations/steps/RestoreInventoryEquipmentItemsAssemblies.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "migrations/records/PlayerInventoryMigrationUtility.hpp"

MigrationAction::MigrationStatus RestoreInventoryEquipmentItemsAssemblies::Run(Json& document, Result&)
{
    if (!PlayerInventoryMigrationUtility::HasInventory(document)) return MigrationStatus::SKIP;
    const std::string_view slotType = TypeInfo::Of(typeid(EquipmentItemSlot)).storedName;
    for (const char* item : {"Start Pants", "Start TShirt", "Hoover", "Pants", "Pickaxe", "TShirt", "Burner Mask",
                             "Burner", "Super Pickaxe", "Super Hoover", "Monowheel"})
        PlayerInventoryMigrationUtility::TrySetItemTypeName(document, item, slotType);
    // Reported even if the bag has none of these items, since the single answers are not looked
    // at.
    return MigrationStatus::APPLY;
}
