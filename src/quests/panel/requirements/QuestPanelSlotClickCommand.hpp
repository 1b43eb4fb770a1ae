#pragma once
#include "engine/object/Object.hpp"

class InventoryElement;

/// What a tap on an item in the quest panel does.
class QuestPanelSlotClickCommand : public Object {
public:
    /// Whether the item can be tapped.
    virtual bool IsAvailable(const InventoryElement&) const { return true; }
    virtual void Click(InventoryElement& item) = 0;
};
