/*
 * Turns authored entries into slots of an inventory, either by amount or as a slot made
 * beforehand.
 */
#include "items/inventory/ISerializedInventoryItem.hpp"
#include "items/elements/CommonItem.hpp"

DESCRIBE(CommonItemSerialized) { FIELDS(element, amount); }
DESCRIBE(InventoryElementSerialized) { FIELDS(element, amount); }

Ref<InventoryElement> CommonItemSerialized::Element() const { return element; }

std::shared_ptr<InventorySlot> CommonItemSerialized::AddSlot(IInventory& inventory, IDiNode*) const
{
    // May be refused; the lookup then gives none, unless the inventory already has a slot whose
    // class is exactly `InventorySlot`.
    inventory.Add(element, amount);
    return inventory.GetSlot<InventorySlot>(element);
}

SceneObject* CommonItemSerialized::CreateView() const { return element->CreateViewObject(); }

std::shared_ptr<InventorySlot> InventoryElementSerialized::AddSlot(IInventory& inventory, IDiNode*) const
{
    const auto slot = MakeOwned<InventorySlot>(element, amount);
    inventory.AddAnyway(slot);
    return slot;
}
