#pragma once
#include "items/inventory/IInventory.hpp"

class CommonItem;
class IDiNode;

/// An authored entry that puts an item into an inventory: something to start with, a reward.
class ISerializedInventoryItem : public Object {
public:
    virtual Ref<InventoryElement> Element() const = 0;
    virtual int Amount() const = 0;
    /// Adds the item and returns its slot. `node`: the node of the actor who receives it, or none.
    virtual std::shared_ptr<InventorySlot> AddSlot(IInventory& inventory, IDiNode* node) const = 0;
    /// Makes an object that shows the item; none when the item has no such object.
    virtual SceneObject* CreateView() const = 0;
    virtual void SetAmount(int amount) = 0;
};

class CommonItemSerialized final : public ISerializedInventoryItem {
public:
    DESCRIBED(CommonItemSerialized);
    Ref<CommonItem> element;
    int amount = 0;

    Ref<InventoryElement> Element() const override;
    int Amount() const override { return amount; }
    std::shared_ptr<InventorySlot> AddSlot(IInventory& inventory, IDiNode* node) const override;
    SceneObject* CreateView() const override;
    void SetAmount(int value) override { amount = value; }
};

/// An entry for any item. It always makes a new slot.
class InventoryElementSerialized final : public ISerializedInventoryItem {
public:
    DESCRIBED(InventoryElementSerialized);
    Ref<InventoryElement> element;
    int amount = 0;

    Ref<InventoryElement> Element() const override { return element; }
    int Amount() const override { return amount; }
    std::shared_ptr<InventorySlot> AddSlot(IInventory& inventory, IDiNode* node) const override;
    SceneObject* CreateView() const override { return nullptr; }
    void SetAmount(int value) override { amount = value; }
};
