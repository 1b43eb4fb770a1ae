#pragma once
#include "items/inventory/InventorySlot.hpp"

/// Whatever holds items in slots. `source` names what a change is for, such as a panel that takes its price; changes
/// that the game makes by itself have none.
class IInventory {
public:
    using Slots = std::vector<std::shared_ptr<InventorySlot>>;
    virtual ~IInventory() = default;

    virtual bool Add(Ref<InventoryElement> item, int count, const std::string& source = "") = 0;
    virtual bool Remove(Ref<InventoryElement> item, int count, const std::string& source = "") = 0;
    virtual bool Has(Ref<InventoryElement> item, int count) const = 0;
    /// A whole slot.
    virtual bool Add(std::shared_ptr<InventorySlot> itemObject, const std::string& source = "") = 0;
    virtual const Slots& GetSlots() const = 0;

    /// The first slot of the item that is of exactly this class; none when there is none.
    template <class T> std::shared_ptr<T> GetSlot(Ref<InventoryElement> item) const
    {
        for (const auto& slot : GetSlots())
            if (const InventorySlot& held = *slot; held.element == item && typeid(held) == typeid(T))
                return std::static_pointer_cast<T>(slot);
        return nullptr;
    }

protected:
    /// The first one of the item, of any class.
    InventorySlot* FindSlot(const Ref<InventoryElement>& item) const
    {
        for (const auto& slot : GetSlots())
            if (slot->element == item) return slot.get();
        return nullptr;
    }
};
