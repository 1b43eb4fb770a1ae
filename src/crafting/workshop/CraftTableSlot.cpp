/*
 * Hands the unlock over to the workshop's window, asking it to refresh the list and to announce
 * the recipe.
 */
#include "crafting/workshop/CraftTableSlot.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

DESCRIBE(CraftTableSlot) { FIELDS(typeToggle, recipe, isUnlock, isOneCraft, maxCraft, showNewMarker); }

void CraftTableSlot::Unlock()
{
    UIManager::GetModule<UICraftTable>()->UnlockRecipe(recipe.Get(), /*updateSlots*/ true, /*showPopup*/ true);
}
