#pragma once
#include "items/inventory/IInventory.hpp"

/// A list of slots without any limits: the base of `InventoryCollection`.
class SlotList : public IInventory {
public:
    DESCRIBED(SlotList);

    const Slots& GetSlots() const override { return _slots; }
    int GetSlotsCount() const { return int(_slots.size()); }
    using IInventory::GetSlot;
    InventorySlot& GetSlot(int i) const { return *_slots.at(i); }

    /// Adds the slot, even if its item has another slot already. Raises no event.
    bool Add(std::shared_ptr<InventorySlot> itemObject, const std::string& source = "") override;
    /// The amount of the item. Opens a slot when there is none.
    int Get(Ref<InventoryElement> element) { return FindOrAddSlot(element).amount; }
    /// Removes the first slot of the item. Raises no event.
    void RemoveSlot(Ref<InventoryElement> element);

protected:
    InventorySlot& FindOrAddSlot(const Ref<InventoryElement>& element);

    Slots _slots;
};
