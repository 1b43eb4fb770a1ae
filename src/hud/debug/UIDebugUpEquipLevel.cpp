/*
 * Adds a tool to the player's inventory and sets its level, for a single button or for
 * `EnableGodMove`, which calls `RaiseTo` on all such buttons in the left column.
 */
#include "hud/debug/UIDebugUpEquipLevel.hpp"
#include "items/equipment/EquipmentItemSerialized.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/PlayerRoot.hpp"
#include "shop/Shopper.hpp"

DESCRIBE(UIDebugUpEquipLevel)
{
    FIELDS(_item);
    OPERATIONS(UpEquipLevel);
}

void UIDebugUpEquipLevel::UpEquipLevel() { RaiseTo(0); }

void UIDebugUpEquipLevel::RaiseTo(int overrideLevel)
{
    const Ref node = PlayerRoot::FindPart<IDiNode>();
    // Both a player and an inventory are needed, as `AddSlot` takes the two.
    if (!node || !Shopper::Inventory()) return;
    const auto tool =
        std::dynamic_pointer_cast<EquipmentItemSlot>(Ref(_item.get())->AddSlot(*Shopper::Inventory(), node.Get()));
    // The cast gives null for a slot that is not equipment, and then no level is set.
    if (tool) tool->SetLevel(overrideLevel);
}
