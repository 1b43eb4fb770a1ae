/*
 * Writes a slot as a record of its item's name and its amount, and restores it by looking that
 * name up in an `InventoryRoot`.
 */
#include "items/inventory/InventorySlot.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/InventoryRoot.hpp"

DESCRIBE(InventorySlot)
{
    STORED_AS("Core.InventorySystem.InventorySlot, Inventory, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null");
    FIELDS(element, amount);
}
DESCRIBE(InventorySlot::SaveData) { FIELDS(uniqueKey, amount); }

// The slot must have an item: `element` is dereferenced here, and a default-constructed slot has
// none.
std::string InventorySlot::Save() const { return WriteRecord(SaveData{element->name, amount}); }

bool InventorySlot::Load(const std::string& data, const InventoryRoot& root)
{
    return Load(ParseRecord<SaveData>(data), data, root);
}

// `data` serves only the log message; the values come from `record`.
bool InventorySlot::Load(const SaveData& record, const std::string& data, const InventoryRoot& root)
{
    InventoryElement* const found = root.FindElement(record.uniqueKey);
    if (!found) {
        Log::Error("При загрузке предмет не найден в inventory root: " + data);
        return false;
    }
    element = found;
    amount = record.amount;
    return true;
}
