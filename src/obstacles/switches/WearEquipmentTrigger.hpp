#pragma once
#include "engine/object/Component.hpp"

class InventoryElement;

/// Makes the player wear an item while he is in a place. Stands on the same object as a trigger with the tag
/// "WearTrigger". Where several places with the same item overlap, he takes it off when he leaves the last one.
class WearEquipmentTrigger final : public Component {
public:
    DESCRIBED(WearEquipmentTrigger);
    void WearEquipment();
    void UnwearEquipment();

protected:
    void OnDestroyed() override { UnwearEquipment(); }

private:
    struct Entered {
        std::vector<Ref<InventoryElement>> items; ///< one for each place in which he is
    };

    bool _wearIfPlayerHasItem = true; ///< false: he wears the item even if he does not own it
    Ref<InventoryElement> _item;      ///< ignored if it is no equipment

    bool _hasCountedHim = false;
};
