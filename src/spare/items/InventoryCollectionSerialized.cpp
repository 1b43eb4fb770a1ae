/*
 * Adds and removes amounts directly in the slots of a list. Adding creates the slot if the item
 * has none, while removing and `Has` both need one slot that holds the full count. The place
 * passed to either method is ignored.
 */
#include "spare/items/InventoryCollectionSerialized.hpp"
#include "items/inventory/Amount.hpp"

DESCRIBE(InventoryCollectionSerialized) {}

bool InventoryCollectionSerialized::Add(Ref<InventoryElement> element, int count, const std::string&)
{
    InventorySlot& slot = FindOrAddSlot(element);
    slot.amount = Amount::Add(slot.amount, count);
    return true;
}

bool InventoryCollectionSerialized::Remove(Ref<InventoryElement> element, int count, const std::string&)
{
    const auto slot = FindFilledSlot(element, count);
    // Taking everything leaves the slot in the list with an amount of 0.
    if (slot) slot->amount = Amount::Subtract(slot->amount, count);
    return slot != nullptr;
}

InventoryCollection InventoryCollectionSerialized::ToCollection() const
{
    InventoryCollection collection;
    for (const auto& slot : _slots) collection.Add(slot->element, slot->amount);
    return collection;
}

std::shared_ptr<InventorySlot> InventoryCollectionSerialized::FindFilledSlot(const Ref<InventoryElement>& element,
                                                                             int count) const
{
    // Slots are not added up: with 3 and 4 of the same item in two slots, a count of 5 finds
    // nothing. A count of 0 still needs a slot of that item.
    return FindSlot([&](const InventorySlot& slot) { return slot.element == element && slot.amount >= count; });
}
