/*
 * Answers with the cost of level 0, or with an empty collection when no recipe is set.
 */
#include "upgrades/UpgradePanel.hpp"

DESCRIBE(UpgradePanel) { FIELDS(_recipe); }

InventoryCollection UpgradePanel::GetRecipeCollection() const
{
    return _recipe ? _recipe->GetCollection(0) : InventoryCollection();
}
