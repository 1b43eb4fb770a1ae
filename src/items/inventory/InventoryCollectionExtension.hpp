#pragma once
#include "items/inventory/InventoryCollection.hpp"

class InventoryRoot;

/// Collections as records, and compared.
class InventoryCollectionExtension {
public:
    struct SaveItem {
        std::string slotTypeName; ///< as saves know the class of the slot
        std::string slotDataJson; ///< the slot's own record
        DESCRIBED(SaveItem);
    };

    /// Of the slots with more than 0.
    static std::vector<SaveItem> GetSaveArray(const InventoryCollection& collection);
    /// Adds what can be read; the log tells of the rest.
    static void SetSaveArray(InventoryCollection& collection, const std::vector<SaveItem>& saveItems,
                             const InventoryRoot& inventoryRoot);

    /// As many slots, and no item that the right one lacks; whatever the amounts.
    static bool IsEqualWithResourceTypes(const InventoryCollection& lic, const InventoryCollection& ric);
    /// "Screw = 5; Pickaxe = 1; "
    static std::string ToString2(const InventoryCollection& collection);
};
