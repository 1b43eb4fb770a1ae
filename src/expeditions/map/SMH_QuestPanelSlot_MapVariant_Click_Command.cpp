#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/UIExpeditionLocation.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/panel/requirements/QuestPanelSlotClickCommand.hpp"
#include "sounds/UISounds.hpp"

/// On the world map, an item in the quest panel flies to the first place where it can be found.
class SMH_QuestPanelSlot_MapVariant_Click_Command final : public QuestPanelSlotClickCommand {
public:
    DESCRIBED(SMH_QuestPanelSlot_MapVariant_Click_Command);

    bool IsAvailable(const InventoryElement& item) const override { return FindSource(item); }
    void Click(InventoryElement& item) override
    {
        if (UIExpeditionLocation* marker = FindSource(item)) marker->FlyHere();
        UISounds::Instance().PlayClickSound3();
    }

private:
    static UIExpeditionLocation* FindSource(const InventoryElement& item)
    {
        const Ref map = DiNodeExternal::Get<ExpeditionMap3d>();
        return map ? map->FindSource(item) : nullptr;
    }
};
DESCRIBE(SMH_QuestPanelSlot_MapVariant_Click_Command) {}
