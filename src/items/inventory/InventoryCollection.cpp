/*
 * Changes and queries the amounts in a list of slots. Additions, removals and `Set` by item go
 * through `FindOrAddSlot`, write the new amount and then raise `OnChanged`, so listeners see the
 * finished change. Since clones share slot objects, a change made here shows in them too, but only
 * the listeners of this list are told.
 */
#include "items/inventory/InventoryCollection.hpp"
#include "items/inventory/Amount.hpp"
#include <numeric>

DESCRIBE(InventoryCollection) {}

InventoryCollection InventoryCollection::Clone() const
{
    InventoryCollection copy;
    copy._slots = _slots;
    return copy;
}

bool InventoryCollection::Add(Ref<InventoryElement> element, int value, const std::string&)
{
    InventorySlot& slot = FindOrAddSlot(element);
    slot.amount = Amount::Add(slot.amount, value);
    // Raised on each call, also when the item already had a slot.
    OnItemAdded(slot);
    OnChanged();
    return true;
}

bool InventoryCollection::Remove(Ref<InventoryElement> element, int value, const std::string&)
{
    InventorySlot& slot = FindOrAddSlot(element);
    // May go below zero: 3 taken from 2 leaves -1, and the result is still true.
    slot.amount = Amount::Subtract(slot.amount, value);
    OnChanged();
    return true;
}

void InventoryCollection::Set(Ref<InventoryElement> element, int value)
{
    FindOrAddSlot(element).amount = value;
    OnChanged();
}

void InventoryCollection::Set(int id, int value)
{
    GetSlot(id).amount = value;
    OnChanged();
}

void InventoryCollection::Add(const InventoryCollection& otherCollection)
{
    // Walks over a copy of the slot pointers, because `Add` may extend `_slots`, for example when
    // a listener reacts. Events are raised for each entry, not once for the whole list.
    for (const auto& slot : Slots(otherCollection._slots)) Add(slot->element, slot->amount);
}

void InventoryCollection::ClearSlots()
{
    _slots.clear();
    OnChanged();
}

bool InventoryCollection::Has(Ref<InventoryElement> element, int count) const
{
    const auto slot = GetSlot(element);
    // Without a slot the answer is false even for a `count` of 0.
    return slot && slot->amount >= count;
}

int InventoryCollection::GetElementsCount(Ref<InventoryElement> element) const
{
    const auto slot = GetSlot(element);
    return slot ? slot->amount : 0;
}

int InventoryCollection::GetTotalCount() const
{
    // Negative amounts lower the total: 5 and -2 give 3.
    return std::accumulate(_slots.begin(), _slots.end(), 0,
                           [](int total, const auto& slot) { return Amount::Add(total, slot->amount); });
}

void InventoryCollection::RemoveEmptySlots()
{
    std::erase_if(_slots, [](const auto& slot) { return slot->amount == 0; });
}

void InventoryCollection::SortFromMaxToMin()
{
    std::stable_sort(_slots.begin(), _slots.end(),
                     [](const auto& first, const auto& second) { return first->amount > second->amount; });
}

std::string InventoryCollection::ToString() const
{
    std::string text;
    for (const auto& slot : _slots) text += slot->element->name + ":" + std::to_string(slot->amount) + ", ";
    return text;
}
