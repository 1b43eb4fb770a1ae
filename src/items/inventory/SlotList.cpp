/*
 * Keeps slots in the order in which they were added, and finds, opens or removes them by item.
 */
#include "items/inventory/SlotList.hpp"

DESCRIBE(SlotList) { FIELDS(_slots); }

bool SlotList::Add(std::shared_ptr<InventorySlot> itemObject, const std::string&)
{
    _slots.push_back(std::move(itemObject));
    return true;
}

void SlotList::RemoveSlot(Ref<InventoryElement> element)
{
    const auto found = std::find(_slots.begin(), _slots.end(), GetSlot(element));
    if (found != _slots.end()) _slots.erase(found);
}

InventorySlot& SlotList::FindOrAddSlot(const Ref<InventoryElement>& element)
{
    if (const auto slot = GetSlot(element)) return *slot;
    // The new slot starts at 0, so `Get` for an unknown item returns 0 and also lengthens the
    // list.
    return *_slots.emplace_back(MakeOwned<InventorySlot>(element, 0));
}
