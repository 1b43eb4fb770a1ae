#pragma once
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"

/// Gives the actor a piece of equipment, or raises the tier of the one that he has.
class EquipmentItemSerialized final : public ISerializedInventoryItem {
public:
    DESCRIBED(EquipmentItemSerialized);
    Ref<EquipmentItem> Item;
    /// The tier of a new item, from 0. An item that the actor has already is raised to this tier, unless `AutoLevelUp`
    /// is set.
    int Level = 0;
    bool AutoEquip = false;   ///< the actor puts the item on if it is new, or raised by `AutoLevelUp`
    bool AutoLevelUp = false; ///< if the actor has the item already, raises it by one tier

    Ref<InventoryElement> Element() const override { return Item; }
    int Amount() const override { return 1; }
    std::shared_ptr<InventorySlot> AddSlot(IInventory& inventory, IDiNode* node) const override;
    SceneObject* CreateView() const override;
    void SetAmount(int) override {}
    /// A slot that is in no inventory yet.
    std::shared_ptr<EquipmentItemSlot> CreateSlot() const;
};
