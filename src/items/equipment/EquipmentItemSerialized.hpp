#pragma once
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"

/// Gives the actor a piece of equipment, or raises the tier of the one that he has.
class EquipmentItemSerialized final : public ISerializedInventoryItem {
public:
    DESCRIBED(EquipmentItemSerialized);
    Ref<EquipmentItem> Item;
    int Level = 0;            ///< the actor gets at least this tier, from 0
    bool AutoEquip = false;   ///< puts on a new item, or one that `AutoLevelUp` has raised
    bool AutoLevelUp = false; ///< if he has the item already, raises it by one tier

    InventoryElement* Element() const override { return Item.Get(); }
    int Amount() const override { return 1; }
    std::shared_ptr<InventorySlot> AddSlot(IInventory& inventory, IDiNode* node) const override;
    SceneObject* CreateView() const override;
    void SetAmount(int) override {}
    /// A slot that is in no inventory yet.
    std::shared_ptr<EquipmentItemSlot> CreateSlot() const;
};
