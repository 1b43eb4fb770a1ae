#include "items/equipment/EquipmentItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "sounds/UISounds.hpp"
#include "ui/equipment/EquipSlot_ClickCommand.hpp"

/// Shows the player the place that belongs to a tool which he has tapped in the tool row, such as its bench.
class SMH_EquipSlot_Click_Command final : public EquipSlot_ClickCommand {
public:
    DESCRIBED(SMH_EquipSlot_Click_Command);

    void Click(EquipmentItem& item) override
    {
        if (const Ref search = DiNodeExternal::Get<Player_FindResources>())
            search->FindAndFocusResource({.resourceType = &item, .useDummyRoomImpact = false});
        UISounds::Instance().PlayClickSound3();
    }
};

DESCRIBE(SMH_EquipSlot_Click_Command) {}
