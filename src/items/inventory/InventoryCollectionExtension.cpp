/*
 * Converts slots into pairs of class name and record, and builds slots of the same class from them
 * again. Loading runs each pair through `CreateSlot`, then the slot's own `Load`, and only then
 * adds it to the inventory. The remaining functions compare two lists by their items and write a
 * list as text.
 */
#include "items/inventory/InventoryCollectionExtension.hpp"
#include "engine/platform/Log.hpp"

DESCRIBE(InventoryCollectionExtension::SaveItem) { FIELDS(slotTypeName, slotDataJson); }

std::vector<InventoryCollectionExtension::SaveItem>
InventoryCollectionExtension::GetSaveArray(const IInventory::Slots& slots)
{
    std::vector<SaveItem> items;
    for (const auto& slot : slots)
        if (slot->amount > 0) items.push_back({slot->GetType().storedName, slot->Save()});
    return items;
}

void InventoryCollectionExtension::SetSaveArray(IInventory& inventory, const std::vector<SaveItem>& saveItems,
                                                const InventoryRoot& inventoryRoot)
{
    for (const auto& [slotTypeName, slotDataJson] : saveItems) {
        // Caught for each record, so that one unreadable record does not stop those after it from
        // loading.
        try {
            const auto slot = CreateSlot(slotTypeName);
            if (slot->Load(slotDataJson, inventoryRoot))
                inventory.AddAnyway(slot);
            else
                SaveDamage::Report(InventorySlot::damageKey);
        } catch (const std::exception& error) {
            Log::Info("Не удалось загрузить предмет:  " + slotTypeName + ", " + slotDataJson);
            SaveDamage::Report(InventorySlot::damageKey, error.what());
        }
    }
}

std::shared_ptr<InventorySlot> InventoryCollectionExtension::CreateSlot(const std::string& slotTypeName)
{
    // An unknown name, a type that cannot be created and a type that is no slot all end in an
    // exception, which `SetSaveArray` catches.
    const TypeInfo* const type = TypeInfo::FindStored(slotTypeName);
    if (!type || !type->create || !type->IsA(typeid(InventorySlot)))
        throw std::runtime_error("No kind of slot: " + slotTypeName);
    // The cast relies on the `IsA` test above. `EndOwned` is the deleter that runs when the last
    // owner lets go.
    return std::shared_ptr<InventorySlot>(static_cast<InventorySlot*>(type->create()), EndOwned);
}

bool InventoryCollectionExtension::IsEqualWithResourceTypes(const InventoryCollection& lic,
                                                            const InventoryCollection& ric)
{
    const auto isInRight = [&](const auto& slot) { return ric.Has(slot->element); };
    // With equal counts, looking in one direction is enough, provided no item has two slots in
    // `lic`. Screw and Pickaxe against Screw, Pickaxe and Nail fails at once, 2 against 3.
    return lic.GetSlotsCount() == ric.GetSlotsCount() &&
           std::all_of(lic.GetSlots().begin(), lic.GetSlots().end(), isInRight);
}

std::string InventoryCollectionExtension::ToString2(const InventoryCollection& collection)
{
    std::string text;
    for (const auto& slot : collection.GetSlots())
        text += slot->element->name + " = " + std::to_string(slot->amount) + "; ";
    return text;
}
