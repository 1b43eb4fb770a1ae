/*
 * Builds an equipment slot at a set tier and puts it into an inventory, or raises the one already
 * there, and equips it through the node's CharacterEquipment where asked.
 */
#include "items/equipment/EquipmentItemSerialized.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipView.hpp"
#include "kernel/services/IDiNode.hpp"

DESCRIBE(EquipmentItemSerialized) { FIELDS(Item, Level, AutoEquip, AutoLevelUp); }

std::shared_ptr<InventorySlot> EquipmentItemSerialized::AddSlot(IInventory& inventory, IDiNode* node) const
{
    auto slot = inventory.GetSlot<EquipmentItemSlot>(Item);
    // SetLevel only raises: with Level 1 and an owned slot at tier 3, tier 3 stays.
    if (slot && !AutoLevelUp) {
        slot->SetLevel(Level);
        return slot;
    }
    if (slot) {
        slot->UpTierLevel();
    } else {
        slot = CreateSlot();
        inventory.AddAnyway(slot);
    }
    if (!AutoEquip || !node) return slot;
    if (const Ref equipment = node->Get<CharacterEquipment>()) equipment->WearEquipment(slot);
    return slot;
}

std::shared_ptr<EquipmentItemSlot> EquipmentItemSerialized::CreateSlot() const
{
    auto slot = MakeOwned<EquipmentItemSlot>(Item);
    // Done before the slot joins an inventory, so OnAddSlot creates the collect effects once, for
    // the final tier.
    slot->SetLevel(Level);
    return slot;
}

SceneObject* EquipmentItemSerialized::CreateView() const
{
    const auto* const model = Item->FindTemplate<EquipView>(Level);
    return model ? &model->Owner().Copy() : nullptr;
}
