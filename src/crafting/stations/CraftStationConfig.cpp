#include "crafting/stations/CraftStationConfig.hpp"

#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

#include <algorithm>

DESCRIBE(CraftStationConfig::CraftTableConfigSlot) { FIELDS(typeToggle, recipe, isUnlock, isOneCraft, maxCraft); }
DESCRIBE(CraftStationConfig) { FIELDS(_isUseCraftOrder, _craftStationVisualConfig, _slots); }

static constexpr const char* craftOrderColumn = "Is Use Craft Order";

std::vector<CraftStationBehaviourData::RecipeSlotData> CraftStationConfig::GetRecipesData() const
{
    std::vector<CraftStationBehaviourData::RecipeSlotData> records;
    for (const CraftTableConfigSlot& slot : _slots)
        records.push_back({.recipe = slot.recipe.Get(),
                           .toggleType = int(slot.typeToggle),
                           .isUnlock = slot.isUnlock,
                           .showNewMarker = true,
                           .maxCountCraft = slot.isOneCraft ? slot.maxCraft : -1,
                           .recipeName = slot.recipe->name});
    return records;
}

bool CraftStationConfig::HasRecipe(const UpgradeRecipe* recipe) const
{
    return std::ranges::any_of(_slots, [recipe](const CraftTableConfigSlot& slot) { return slot.recipe == recipe; });
}

const CraftStationVisualConfig& CraftStationConfig::GetVisualConfig() const { return *_craftStationVisualConfig; }

void CraftStationConfig::Import(const TableDataRow& row)
{
    _isUseCraftOrder = row.TryGetValue(craftOrderColumn, _isUseCraftOrder);
}

TableDataRow CraftStationConfig::Export() const
{
    TableDataRow row(name);
    row.AddColumn(craftOrderColumn, _isUseCraftOrder);
    return row;
}
