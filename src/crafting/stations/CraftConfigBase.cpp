/*
 * Turns the designed recipes into the records with which a station starts, and carries the craft
 * order setting to and from a table row.
 */
#include "crafting/stations/CraftConfigBase.hpp"
#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"
#include <algorithm>

DESCRIBE(CraftConfigBase::Slot) { FIELDS(recipe, isUnlock, isOneCraft, maxCraft); }
DESCRIBE(CraftConfigBase) { FIELDS(_isUseCraftOrder, _craftStationVisualConfig); }

static constexpr const char* craftOrderColumn = "Is Use Craft Order";

CraftStationBehaviourData::RecipeSlotData CraftConfigBase::Slot::MakeRecord(int tab) const
{
    // The slot must have a recipe, since its name is read here. Without `isOneCraft`, `maxCraft`
    // is ignored: a value of 5 still gives -1, no limit.
    return {.recipe = recipe.Get(),
            .toggleType = tab,
            .isUnlock = isUnlock,
            .showNewMarker = true,
            .maxCountCraft = isOneCraft ? maxCraft : -1,
            .recipeName = recipe->name};
}

bool CraftConfigBase::HasRecipe(const UpgradeRecipe* recipe) const
{
    return std::ranges::any_of(GetRecipesData(),
                               [recipe](const auto& record) { return record.recipe.Get() == recipe; });
}

const CraftStationVisualConfig& CraftConfigBase::GetVisualConfig() const { return *_craftStationVisualConfig; }

void CraftConfigBase::Import(const TableDataRow& row)
{
    // The present value serves as the fallback, so a row without this column changes nothing.
    _isUseCraftOrder = row.TryGetValue(craftOrderColumn, _isUseCraftOrder);
}

TableDataRow CraftConfigBase::Export() const
{
    TableDataRow row(name);
    row.AddColumn(craftOrderColumn, _isUseCraftOrder);
    return row;
}
