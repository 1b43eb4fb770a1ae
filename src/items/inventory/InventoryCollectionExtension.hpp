#pragma once
#include "items/inventory/InventoryCollection.hpp"

class InventoryRoot;

/// Turns inventories into records and back, and compares them.
class InventoryCollectionExtension {
public:
    struct SaveItem {
        std::string slotTypeName; ///< the class of the slot, by its name in saves
        std::string slotDataJson; ///< the slot's own record
        DESCRIBED(SaveItem);
    };

    /// The records of all slots with an amount above 0.
    static std::vector<SaveItem> GetSaveArray(const IInventory::Slots& slots);
    /// Adds what can be read; the log tells of the rest.
    static void SetSaveArray(IInventory& inventory, const std::vector<SaveItem>& saveItems,
                             const InventoryRoot& inventoryRoot);

    /// Whether both lists have the same items. Amounts do not matter.
    static bool IsEqualWithResourceTypes(const InventoryCollection& lic, const InventoryCollection& ric);
    /// "Screw = 5; Pickaxe = 1; "
    static std::string ToString2(const InventoryCollection& collection);

private:
    static std::shared_ptr<InventorySlot> CreateSlot(const std::string& slotTypeName);
};
