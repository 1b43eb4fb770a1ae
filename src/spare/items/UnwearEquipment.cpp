/*
 * Removes one authored item from the actor's equipment on beginning, and does nothing on ending,
 * so the item is not put on again.
 */
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"

/// Takes another item off when it begins.
class UnwearEquipment final : public GameplayEffect {
public:
    DESCRIBED(UnwearEquipment);

    void Activate(GameplayAttributes& attrs) override
    {
        // An actor without an equipment component is left as he is.
        if (auto* const equipment = attrs.Owner().GetComponentInChildren<CharacterEquipment>())
            equipment->RemoveEquipment(*_item);
    }

private:
    Ref<EquipmentItem> _item;
};

DESCRIBE(UnwearEquipment) { FIELDS(_item); }
