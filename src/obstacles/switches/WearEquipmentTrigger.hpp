#pragma once
#include "engine/object/Component.hpp"

class InventoryElement;

/// A place in which the player wears an item: beside a trigger with the tag "WearTrigger". Where several overlap, he
/// takes it off on leaving the last.
class WearEquipmentTrigger final : public Component {
public:
    DESCRIBED(WearEquipmentTrigger);
    void WearEquipment();
    void UnwearEquipment();

protected:
    void OnDestroyed() override { UnwearEquipment(); }

private:
    struct Entered {
        int count = 0;
    };

    bool _wearIfPlayerHasItem = true; ///< otherwise he wears it even if he has none
    Ref<InventoryElement> _item;      ///< one that is no equipment is not worn

    bool _hasCountedHim = false;
};
