#include "quest_kinds/shared/GoodsSource.hpp"
#include "crafting/shared/Craft.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "resources/production/ResourcesFactory.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// What he lacks to craft it at the workshop; nothing once that is under way.
static InventoryCollection GetLackingForCraft(const InventoryElement& product)
{
    const UICraftTable& workshop = *UIManager::GetModule<UICraftTable>();
    for (const auto& slot : workshop.Slots()) {
        const Craft craft(*slot->recipe);
        if (&craft.Product() == &product && !workshop.GetRecipeSlot(slot->recipe.Get()))
            return UpgradeRecipe::GetLacking(*Craft::Bag(), craft.Cost());
    }
    return {};
}

SceneObject* GoodsSource::Find(const InventoryCollection& lacking)
{
    const Ref search = DiNodeExternal::Get<Player_FindResources>();
    if (!search) return nullptr;
    for (const auto& slot : lacking.GetSlots()) {
        if (slot->amount <= 0) continue;
        SceneObject* const source = search->FindSource(slot->element.Get(), /*showsEmptyPiles*/ true);
        if (!source) continue;
        const auto* const maker = source->GetComponent<ResourceFinder>();
        const bool hasToCraft = maker && maker->HasToCraft(slot->element.Get());
        SceneObject* const ingredient = hasToCraft ? Find(GetLackingForCraft(*slot->element)) : FindFor(source);
        return ingredient ? ingredient : source;
    }
    return nullptr;
}

SceneObject* GoodsSource::FindFor(const SceneObject* place)
{
    if (!place) return nullptr;
    // What is made at a table, such as a first aid kit, has a price, too.
    const auto* const table = place->GetComponent<UpgradePanel>();
    if (table && table->IsInit() && !table->IsProcessUpdate()) return Find(table->GetRemainingCollection(0));

    // A stockpile that only takes goods, such as the sawmill's, wants to be filled: less than a batch is of no use.
    const auto* const pile = place->GetComponent<ResourcesCargo>();
    const Ref bag = PlayerRoot::FindPart<CharacterInventory>();
    if (!pile || !pile->IsPlayerCanAddResources() || place->GetComponent<ResourceFinder>() || !bag) return nullptr;
    const auto* const machine = place->GetComponentInParent<ResourcesFactory>();
    InventoryCollection batch;
    batch.Add(pile->CargoResourceType().Get(), machine ? machine->InputSettings().count - pile->FillSlots() : 1);
    return Find(UpgradeRecipe::GetLacking(bag->Collection(), batch));
}
