#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/IInventory.hpp"
#include "kernel/services/DiNode.hpp"

/// When it ends, the actor puts another item on again, if he has it.
class EquipItemFromInventoryOnDisable final : public GameplayEffect {
public:
    DESCRIBED(EquipItemFromInventoryOnDisable);

    void Deactivate(GameplayAttributes& attrs) override
    {
        if (!attrs.Owner().IsActiveInHierarchy()) return; // he leaves as he is, such as with his scene

        const auto* const node = attrs.GetComponent<DiNode>();
        const auto* const inventory = node ? node->TryGet<IInventory>() : nullptr;
        auto* const equipment = attrs.GetComponent<CharacterEquipment>();
        if (!inventory || !equipment) return;

        if (const auto owned = inventory->GetSlot<EquipmentItemSlot>(_item)) equipment->WearEquipment(owned);
    }

private:
    Ref<EquipmentItem> _item;
};

DESCRIBE(EquipItemFromInventoryOnDisable) { FIELDS(_item); }
