#pragma once
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/ISerializedInventoryItem.hpp"

/// Gives a piece of equipment, or raises the one that is there.
class EquipmentItemSerialized final : public ISerializedInventoryItem {
public:
    DESCRIBED(EquipmentItemSerialized);
    Ref<EquipmentItem> Item;
    int Level = 0;            ///< the least tier, from 0
    bool AutoEquip = false;   ///< wear it; one that is there already only with `AutoLevelUp`
    bool AutoLevelUp = false; ///< one that is there already rises by one tier

    InventoryElement* Element() const override { return Item.Get(); }
    int Amount() const override { return 1; }
    std::shared_ptr<InventorySlot> AddSlot(IInventory& inventory, IDiNode* node) const override;
    SceneObject* CreateView() const override;
    void SetAmount(int) override {}
    /// A slot that is in no inventory yet.
    std::shared_ptr<EquipmentItemSlot> CreateSlot() const;
};
