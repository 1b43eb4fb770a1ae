/*
 * Gathers a level's entries into one collection.
 */
#include "upgrades/UpgradeRecipe.hpp"

DESCRIBE(UpgradeRecipe::Recipe) { FIELDS(item, count); }
DESCRIBE(UpgradeRecipe::RecipeSlot) { FIELDS(recipe); }
DESCRIBE(UpgradeRecipe) { FIELDS(_levels); }

InventoryCollection UpgradeRecipe::GetCollection(int level) const
{
    InventoryCollection cost;
    // With 3 levels, 0 to 2 have a cost, while -1 and 3 give an empty collection.
    if (level < 0 || level >= int(_levels.size())) return cost;
    for (const Recipe& entry : _levels[level].recipe) cost.Add(entry.item, entry.count);
    return cost;
}
