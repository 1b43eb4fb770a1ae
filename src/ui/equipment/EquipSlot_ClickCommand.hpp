#pragma once

#include "engine/object/Object.hpp"

class EquipmentItem;

/// What a tap on a slot of the tool row does.
class EquipSlot_ClickCommand : public Object {
public:
    virtual void Click(EquipmentItem& item) = 0;
};
