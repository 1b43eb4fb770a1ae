#pragma once
#include "items/inventory/InventoryCollection.hpp"

/// An authored list of items with amounts. Raises no events when it changes.
class InventoryCollectionSerialized final : public SlotList {
public:
    DESCRIBED(InventoryCollectionSerialized);

    using SlotList::Add;
    bool Add(Ref<InventoryElement> element, int count, const std::string& place = "") override;
    /// Returns false and removes nothing if no single slot holds enough.
    bool Remove(Ref<InventoryElement> element, int count, const std::string& place = "") override;
    void Set(Ref<InventoryElement> element, int count) { FindOrAddSlot(element).amount = count; }
    void Clear() { _slots.clear(); }

    bool Has(Ref<InventoryElement> element, int count) const override
    {
        return FindFilledSlot(element, count) != nullptr;
    }
    /// A copy of the list, with its own slots.
    InventoryCollection ToCollection() const;

private:
    /// A slot that holds at least `count` of the item.
    std::shared_ptr<InventorySlot> FindFilledSlot(const Ref<InventoryElement>& element, int count) const;
};
