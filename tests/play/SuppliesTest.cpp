#include "crafting/shared/Craft.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "items/elements/CommonItem.hpp"
#include "quests/conditions/IConditionQuestPanelRequirement.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "quests/panel/requirements/QuestResourcesRequirment.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "save/data/GOActiveStateSave.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/Builder.hpp"
#include <set>

class Supplies : public Builder {
protected:
    using Goods = std::set<std::string>;
    static constexpr std::string_view onlyForTheBarn = "Hen"; ///< he can spend them on nothing else

    static void Add(const InventoryCollection& price, Goods& goods)
    {
        for (const auto& slot : price.GetSlots()) goods.insert(slot->element->name);
    }
    /// What the quest panel lists below the task.
    static Goods AskedBy(ConditionValidator& step)
    {
        Goods goods;
        for (auto* condition : step.conditionArray().GetConditions<IConditionQuestPanelRequirement>())
            if (const auto price = std::dynamic_pointer_cast<QuestResourcesRequirment>(condition->GetRequirements()))
                Add(price->requiredResources(), goods);
        return goods;
    }
    /// What he may spend besides.
    static Goods AskedByPlaces()
    {
        Goods goods;
        for (const auto* panel : Scenes::FindComponents<UpgradePanel>())
            if (panel->IsInit() && !panel->IsMaxLevel() && !panel->LockActivate() && !panel->IsLocked())
                Add(panel->GetRecipeLevelCollection(panel->CurrentLevel()), goods);
        return goods;
    }

    /// He takes what does not come back, makes what can be made once, and spends all that he has.
    static void UseUpTheValley()
    {
        for (auto* pile : Scenes::FindComponents<ResourcesCargo>()) pile->RemoveAllResources();
        for (auto* pickup : Scenes::FindComponents<PickUpResource>())
            if (pickup->GetComponent<ActiveStateSave>()) // any other is back after a restart
                pickup->DeliverTo(*PlayerRoot::FindPart<CharacterInventory>());
        for (auto* node : Scenes::FindComponents<ExtractableResource>())
            if (node->IsGonnaBeFullyDestroyed()) node->Owner().SetActive(false);
        for (const auto& craft : UIManager::GetModule<UICraftTable>()->Slots()) {
            craft->countCraft = craft->maxCraft;
            Craft(*craft->recipe).GiveProduct("");
        }
        for (const auto& slot : InventoryCollection::Slots(Bag().GetSlots()))
            if (dynamic_cast<CommonItem*>(slot->element.Get()) && slot->element->name != onlyForTheBarn)
                Bag().RemoveSlot(slot->element);
    }

    static bool IsShownMore(const std::string& item)
    {
        CameraStaticService::StopTutorCamera();
        return PlayerRoot::Find()->Require<Player_FindResources>().FindAndFocusResource(
            {&Assets::Require<InventoryElement>(item)});
    }
};

TEST_F(Supplies, WhateverHeHasSpentEachTaskShowsHimMoreOfIt)
{
    for (const auto& step : Scenes::Require<ValidatorsSequence>().validators()) {
        const std::string task = step->Owner().name;
        if (step->IsDone()) continue; // with what an earlier one has given him
        game.PassSteps(task);
        game.Run(1);
        Goods goods = AskedBy(*step);
        for (const std::string& item : AskedByPlaces())
            if (IsShownMore(item)) goods.insert(item); // what he has never seen does not run out
        UseUpTheValley();
        for (const std::string& item : goods)
            EXPECT_TRUE(Carried(item) > 0 || IsShownMore(item)) << task << ": " << item;
        step->Debug_ForceComplete();                    // so that what it asks for stands
        game.RunUntil([] { return !Step().IsDone(); }); // what he has made already passes at once
    }
}
