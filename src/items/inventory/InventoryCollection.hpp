#pragma once
#include "engine/object/Event.hpp"
#include "items/inventory/IInventory.hpp"

/// A list of items with amounts: a price, a reward, a recipe, loot. Nothing limits it, and amounts may be negative.
class InventoryCollection final : public IInventory {
public:
    Event<> OnChanged;
    Event<InventorySlot&> OnItemAdded; ///< before `OnChanged`

    InventoryCollection() = default;
    InventoryCollection(InventoryCollection&&) = default;
    InventoryCollection& operator=(InventoryCollection&&) = default;
    /// A further list of the same slots: an amount that changes in one changes in the other. Nobody listens to it yet.
    InventoryCollection Clone() const;

    bool Add(Ref<InventoryElement> element, int value, const std::string& place = "") override;
    /// The slot stays, whatever its amount.
    bool Remove(Ref<InventoryElement> element, int value, const std::string& place = "") override;
    void Set(Ref<InventoryElement> element, int value);
    void Set(int id, int value);
    /// As a slot of its own, even if the item has one already. Raises no event.
    bool Add(std::shared_ptr<InventorySlot> itemObject, const std::string& place = "") override;
    void Add(const InventoryCollection& otherCollection);

    int Get(Ref<InventoryElement> element); ///< opens a slot when there is none
    int GetElementsCount(Ref<InventoryElement> element) const;
    int GetTotalCount() const;
    bool Has(Ref<InventoryElement> element, int count) const override;
    bool Has(Ref<InventoryElement> element) const;

    using IInventory::GetSlot;
    InventorySlot& GetSlot(int i) const { return *_slots.at(i); }
    const Slots& GetSlots() const override { return _slots; }
    int GetSlotsCount() const { return int(_slots.size()); }

    // These raise no event.
    void RemoveSlot(Ref<InventoryElement> element);
    void RemoveSlot(int i);
    void RemoveEmptySlots(); ///< only those with 0
    void SortFromMaxToMin();

    void ClearSlots();
    /// "Screw:5, Pickaxe:1, "
    std::string ToString() const;

private:
    InventorySlot& FindOrAddSlot(const Ref<InventoryElement>& element);

    Slots _slots;
};
