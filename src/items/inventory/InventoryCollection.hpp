#pragma once
#include "engine/object/Event.hpp"
#include "items/inventory/SlotList.hpp"

/// A list of items with amounts: a price, a reward, a recipe, loot. Nothing limits it, and amounts may be negative.
class InventoryCollection final : public SlotList {
public:
    DESCRIBED(InventoryCollection);
    Event<> OnChanged;
    Event<InventorySlot&> OnItemAdded; ///< raised before `OnChanged`

    InventoryCollection() = default;
    InventoryCollection(InventoryCollection&&) = default;
    InventoryCollection& operator=(InventoryCollection&&) = default;
    /// A second list that shares the slots: an amount that changes in one list changes in the other. Listeners are not
    /// copied.
    InventoryCollection Clone() const;

    using SlotList::Add;
    bool Add(Ref<InventoryElement> element, int value, const std::string& place = "") override;
    /// The slot stays in the list, even with an amount of 0 or less.
    bool Remove(Ref<InventoryElement> element, int value, const std::string& place = "") override;
    void Set(Ref<InventoryElement> element, int value);
    void Set(int id, int value);
    void Add(const InventoryCollection& otherCollection);
    void ClearSlots();

    bool Has(Ref<InventoryElement> element, int count) const override;
    bool Has(Ref<InventoryElement> element) const { return GetSlot(element) != nullptr; }
    int GetElementsCount(Ref<InventoryElement> element) const;
    int GetTotalCount() const;

    // These raise no event.
    using SlotList::RemoveSlot;
    void RemoveSlot(int i) { _slots.erase(_slots.begin() + i); }
    void RemoveEmptySlots(); ///< slots with a negative amount stay
    void SortFromMaxToMin();

    /// "Screw:5, Pickaxe:1, "
    std::string ToString() const;
};
