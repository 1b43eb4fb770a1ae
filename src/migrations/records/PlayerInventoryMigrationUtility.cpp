/*
 * Reads and changes items of the player's inventory in a save. The data is nested: the inventory
 * record has a list of entries, and each entry holds the item's own data as a further record in
 * "slotDataJson". The changing methods open the inventory, find or add an entry, alter it and then
 * store the inventory. Items are found by their unique key, and the Try methods give false when
 * nothing was changed.
 */
#include "migrations/records/PlayerInventoryMigrationUtility.hpp"
#include "items/inventory/InventorySlot.hpp"
#include "save/migration/StoredRecord.hpp"
#include <algorithm>
#include <climits>

namespace {

constexpr std::string_view inventoryItems = "inventoryItems";

StoredRecord OpenInventory(Json& document) { return StoredRecord::External(document, "player-inventory"); }
StoredRecord OpenSlot(Json& entry) { return {&entry, "slotDataJson"}; }

// Gives the first entry with the key. The pointer leads into the content of `inventory`, which
// must outlive it and must be stored after a change.
Json* FindItemEntry(StoredRecord& inventory, std::string_view itemUniqueKey)
{
    for (Json& entry : inventory.GetItems(inventoryItems))
        if (OpenSlot(entry).GetText("uniqueKey") == itemUniqueKey) return &entry;
    return nullptr;
}

}

bool PlayerInventoryMigrationUtility::HasInventory(Json& jsonObj)
{
    return MigrationAction::FindValue(OpenInventory(jsonObj).Content(), inventoryItems);
}

bool PlayerInventoryMigrationUtility::TrySetItemTypeName(Json& jsonObj, std::string_view itemUniqueKey,
                                                         std::string_view newType)
{
    StoredRecord inventory = OpenInventory(jsonObj);
    Json* const entry = FindItemEntry(inventory, itemUniqueKey);
    if (!entry) return false;
    entry->Set("slotTypeName", newType);
    inventory.Store();
    return true;
}

bool PlayerInventoryMigrationUtility::TrySetEquipmentLevel(Json& jsonObj, std::string_view itemUniqueKey, int level)
{
    StoredRecord inventory = OpenInventory(jsonObj);
    Json* const entry = FindItemEntry(inventory, itemUniqueKey);
    if (!entry) return false;
    // Levels are stored from zero here: level 3 is written as 2.
    OpenSlot(*entry).Set("level", level - 1);
    inventory.Store();
    return true;
}

bool PlayerInventoryMigrationUtility::HasEquipmentLevelGreaterOrEqual(Json& jsonObj, std::string_view itemUniqueKey,
                                                                      int level)
{
    StoredRecord inventory = OpenInventory(jsonObj);
    return std::ranges::any_of(inventory.GetItems(inventoryItems), [&](Json& entry) {
        const StoredRecord slot = OpenSlot(entry);
        // An entry without a level does not count, however low the asked level is.
        return slot.GetText("uniqueKey") == itemUniqueKey && slot.Has("level") && slot.GetInt("level") >= level;
    });
}

bool PlayerInventoryMigrationUtility::TrySetItemAmount(Json& jsonObj, std::string_view itemUniqueKey, int amount,
                                                       MigrationAction::Result& result, const AmountRule& rule)
{
    if (!HasInventory(jsonObj)) return false;
    StoredRecord inventory = OpenInventory(jsonObj);
    Json* const entry = FindItemEntry(inventory, itemUniqueKey);
    if (!entry) {
        const bool creates = rule.itemNotFoundAction == ItemNotFoundAction::CreateNew;
        result = {creates ? "item not found, create new" : "item not found"};
        // The called method opens and stores the inventory itself, so this path does not store the
        // one opened above. The new item gets `amount` as it is, and `compareAmount` is not asked.
        if (creates) CreateAndAddInventoryItem(jsonObj, itemUniqueKey, amount);
        return creates;
    }

    StoredRecord slot = OpenSlot(*entry);
    const int stored = slot.GetInt("amount");
    // A rule without `compareAmount` accepts whatever amount is stored.
    if (rule.compareAmount && !rule.compareAmount(stored)) {
        result = {"condition is not meet"};
        return false;
    }
    // With 5 stored and an amount of 3, `addCount` gives 8, otherwise 3. The sum is made in a
    // wider type, because two large ints could overflow; the clamp then brings it back into the
    // range of an int.
    const long long total = rule.addCount ? static_cast<long long>(stored) + amount : amount;
    slot.Set("amount", int(std::clamp<long long>(total, INT_MIN, INT_MAX)));
    inventory.Store();
    result = "Set " + std::string(itemUniqueKey) + " amount to " + std::to_string(amount);
    return true;
}

void PlayerInventoryMigrationUtility::CreateAndAddInventoryItem(Json& jsonObj, std::string_view itemUniqueKey,
                                                                int amount)
{
    // The list must exist already, since the result of Find below is used without a test. A save
    // without an inventory stays as it is.
    if (!HasInventory(jsonObj)) return;
    Json slot = Json::Object();
    slot.Set("uniqueKey", itemUniqueKey);
    slot.Set("amount", amount);

    StoredRecord inventory = OpenInventory(jsonObj);
    Json& entry = inventory.Content()->Find(inventoryItems)->Items().emplace_back(Json::Object());
    entry.Set("slotTypeName", TypeInfo::Of(typeid(InventorySlot)).storedName);
    // The item's data goes in as written text, under the same name that OpenSlot reads.
    entry.Set("slotDataJson", slot.Write());
    inventory.Store();
}
