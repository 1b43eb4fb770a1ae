#include "kernel/services/DiNodeExternal.hpp"
#include "quests/panel/requirements/QuestPanelSlotClickCommand.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "sounds/UISounds.hpp"

/// Shows the player the nearest source of an item that he has tapped in the quest panel.
class SMH_QuestPanelSlot_Click_Command final : public QuestPanelSlotClickCommand {
public:
    DESCRIBED(SMH_QuestPanelSlot_Click_Command);

    void Click(InventoryElement& item) override
    {
        if (!_findResources) _findResources = DiNodeExternal::Get<Player_FindResources>();
        if (_findResources) _findResources->FindAndFocusResource({&item});
        UISounds::Instance().PlayClickSound3();
    }

private:
    Ref<Player_FindResources> _findResources;
};
DESCRIBE(SMH_QuestPanelSlot_Click_Command) {}
