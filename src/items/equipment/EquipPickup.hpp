#pragma once
#include "engine/object/Component.hpp"
#include "items/equipment/EquipmentItem.hpp"

/// A piece of equipment that lies in the world. Nobody can pick it up yet.
class EquipPickup final : public Component {
public:
    DESCRIBED(EquipPickup);
    EquipmentItem* equipmentItem() const { return _equipItem.Get(); }
    int Level() const { return _level; }

private:
    Ref<EquipmentItem> _equipItem;
    int _level = 0; ///< tier, from 0
};
