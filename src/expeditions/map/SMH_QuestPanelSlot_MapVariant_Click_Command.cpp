#include "expeditions/map/ExpeditionMap3d.hpp"
#include "expeditions/map/UIExpeditionLocation.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/panel/requirements/QuestPanelSlotClickCommand.hpp"
#include "sounds/UISounds.hpp"

/// On the world map, an item in the quest panel flies to the first place where it can be found.
class SMH_QuestPanelSlot_MapVariant_Click_Command final : public QuestPanelSlotClickCommand {
public:
    DESCRIBED(SMH_QuestPanelSlot_MapVariant_Click_Command);

    bool IsAvailable(const InventoryElement& item) const override { return FindPlace(item); }
    void Click(InventoryElement& item) override
    {
        if (UIExpeditionLocation* marker = FindPlace(item)) marker->FlyHere();
        UISounds::Instance().PlayClickSound3();
    }

private:
    static UIExpeditionLocation* FindPlace(const InventoryElement& item)
    {
        const Ref map = DiNodeExternal::Get<ExpeditionMap3d>();
        if (!map) return nullptr;
        for (const Ref<UIExpeditionLocation>& marker : map->Locations()) {
            if (!marker->Data()) continue;
            for (const auto& resource : marker->Data()->DefaultResources())
                if (resource.Item.Get() == &item) return marker.Get();
        }
        return nullptr;
    }
};
DESCRIBE(SMH_QuestPanelSlot_MapVariant_Click_Command) {}
