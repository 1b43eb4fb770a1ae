/*
 * Looks after the records of the recipes: which are unlocked, how often each was crafted, and what
 * the finders of the craft tables offer. Lookups go through `FindSlot`, or through
 * `FindOrComplain`, which also logs an unknown recipe. `UpdateFinders` derives its entries anew
 * from the records and the crafts under way, so it has to run after a change to either.
 */
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftNews.hpp"
#include "crafting/workshop/CraftTable.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "crafting/workshop/window/UIPopupUnlockRecipe.hpp"
#include "engine/platform/Log.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <algorithm>

CraftTableSlot* UICraftTable::FindSlot(const UpgradeRecipe* recipe) const
{
    const auto found = std::ranges::find(_slots, recipe, [](const auto& slot) { return slot->recipe.Get(); });
    return found != _slots.end() ? found->get() : nullptr;
}

CraftTableSlot* UICraftTable::FindOrComplain(const UpgradeRecipe* recipe) const
{
    CraftTableSlot* const slot = FindSlot(recipe);
    if (!slot) Log::Error("Не найден рецепт - " + (recipe ? recipe->name : ""), &Owner());
    return slot;
}

// ---- Unlocking

void UICraftTable::UnlockRecipe(const UpgradeRecipe* recipe, bool updateSlots, bool showPopup)
{
    CraftTableSlot* const slot = FindSlot(recipe);
    if (!slot) return Log::Error("Не найден рецепт! " + (recipe ? recipe->name : ""));

    // A second unlock brings neither marker nor popup, but `onUnlock` and `OnUpdate` still fire.
    if (!std::exchange(slot->isUnlock, true)) {
        slot->showNewMarker = true;
        if (showPopup)
            _uiPopupUnlockRecipe->Show(Craft(*recipe).Icon(), CraftNews::usualDelay, /*waitInputToHide*/ false,
                                       /*greenBackground*/ false);
    }
    // Ahead of `onUnlock`, so that its listeners find rows and finders refreshed. With false, both
    // wait for a later update.
    if (updateSlots) UpdateSlots();
    onUnlock(*slot);
    OnUpdate();
}

void UICraftTable::UnlockAll()
{
    for (const auto& slot : _slots) slot->Unlock();
}

void UICraftTable::UpdateLockSlots()
{
    for (const auto& slot : _slots)
        if (!slot->isUnlock && !slot->IsMaxCraft() && Craft(*slot->recipe).AreConditionsMet()) slot->Unlock();
}

// ---- How often

int UICraftTable::GetRecipeCraftCount(const UpgradeRecipe* recipe) const
{
    const CraftTableSlot* const slot = FindOrComplain(recipe);
    return slot ? slot->countCraft : 0;
}

bool UICraftTable::IsMaxRecipeCraftCount(const UpgradeRecipe* recipe) const
{
    const CraftTableSlot* const slot = FindOrComplain(recipe);
    return slot && slot->IsMaxCraft();
}

void UICraftTable::EraseRecipeCraftCount(const UpgradeRecipe* recipe)
{
    CraftTableSlot* const slot = FindOrComplain(recipe);
    if (!slot) return;
    slot->countCraft = 0;
    // A recipe that had reached its maximum may be on offer again.
    UpdateFinders();
}

// ---- Where he gets an item

void UICraftTable::AddCraftTable(CraftTable& table)
{
    _craftTables.push_back(&table);
    UpdateFinders();
}

void UICraftTable::UpdateFinders() const
{
    for (const Ref<CraftTable>& table : _craftTables) {
        if (!table) continue;
        // First, since several recipes may give the same product.
        for (const auto& slot : _slots) table->Finder().RemoveItem(&Craft(*slot->recipe).Product());
        // With A unlocked and B locked for the same product, removing and adding in one pass would
        // let B's turn take out what A had just added.
        for (const auto& slot : _slots) {
            const bool isHere = GetRecipeSlot(slot->recipe.Get()); // under way, or waiting for him
            // A recipe at its maximum stays listed while its last craft is in a place, and is no
            // longer added once that is collected.
            if (slot->isUnlock && (isHere || !slot->IsMaxCraft()))
                table->Finder().AddItem(&Craft(*slot->recipe).Product(), isHere);
        }
    }
}

void UICraftTable::CheckIdenticalPlacements() const
{
    for (const auto& slot : _slots) {
        const std::string placement = Craft(*slot->recipe).GetADPlacement();
        // The placement is the key that `StartCraft` gives to the timer. Each record is compared
        // with the others, so two recipes with one placement are reported twice, once from each
        // side.
        const auto twin = std::ranges::find_if(_slots, [&](const auto& other) {
            return other != slot && Craft(*other->recipe).GetADPlacement() == placement;
        });
        if (twin == _slots.end()) continue;
        Log::Error("Найден идентичный placement ! \n" + (*twin)->recipe->name + " (UpgradeRecipe)\n" +
                   slot->recipe->name + "\n" + placement);
    }
}
