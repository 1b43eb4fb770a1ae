#pragma once
#include "items/inventory/InventoryCollection.hpp"

/// An authored list of items with amounts. It raises no events.
class InventoryCollectionSerialized final : public IInventory {
public:
    DESCRIBED(InventoryCollectionSerialized);

    bool Add(Ref<InventoryElement> element, int count, const std::string& place = "") override;
    /// False, and unchanged, when no single slot holds enough.
    bool Remove(Ref<InventoryElement> element, int count, const std::string& place = "") override;
    void Set(Ref<InventoryElement> element, int count);
    bool Add(std::shared_ptr<InventorySlot> itemObject, const std::string& place = "") override;
    void RemoveSlot(Ref<InventoryElement> element);
    void Clear() { _slots.clear(); }

    int Get(Ref<InventoryElement> element); ///< opens a slot when there is none
    bool Has(Ref<InventoryElement> element, int count) const override;
    using IInventory::GetSlot;
    InventorySlot& GetSlot(int i) const { return *_slots.at(i); }
    const Slots& GetSlots() const override { return _slots; }
    int GetSlotsCount() const { return int(_slots.size()); }

    /// With slots of its own.
    InventoryCollection ToCollection() const;

private:
    Slots _slots;
};
