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
    /// Adds a whole slot.
    virtual bool Add(std::shared_ptr<InventorySlot> itemObject, const std::string& source = "") = 0;
    /// Adds a whole slot even if there is no room, so that no gift and nothing from a save is lost.
    virtual void AddAnyway(std::shared_ptr<InventorySlot> itemObject, const std::string& source = "")
    {
        Add(std::move(itemObject), source);
    }
    virtual const Slots& GetSlots() const = 0;

    /// The first slot of the item, or none.
    std::shared_ptr<InventorySlot> GetSlot(Ref<InventoryElement> item) const
    {
        return FindSlot([&](const InventorySlot& slot) { return slot.element == item; });
    }
    /// The first slot of the item whose class is exactly `T`.
    template <class T> std::shared_ptr<T> GetSlot(Ref<InventoryElement> item) const
    {
        return std::static_pointer_cast<T>(
            FindSlot([&](const InventorySlot& slot) { return slot.element == item && typeid(slot) == typeid(T); }));
    }
    template <class Match> std::shared_ptr<InventorySlot> FindSlot(const Match& match) const
    {
        for (const auto& slot : GetSlots())
            if (match(*slot)) return slot;
        return nullptr;
    }
};
