/*
 * Moves the meal numbers of all levels between the asset and one table row, with a column for each
 * number and level. Both directions build the same column names, so a name must be changed in
 * both.
 */
#include "buildings/work_places/KitchenConfig.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(KitchenConfig) { FIELDS(_levels); }
DESCRIBE(KitchenConfig::KitchenLevel) { FIELDS(icon, recipe); }
DESCRIBE(KitchenConfig::KitchenLevel::KitchenLevelRecipeInfo) { FIELDS(timeCraft, moneyPerCraft, itemCount); }

void KitchenConfig::Import(const TableDataRow& row)
{
    // Stays above zero because `Kitchen` divides 1 by this time; 0.1 gives ten meals a second.
    constexpr float shortestCraft = 0.1f; // seconds
    using Most = CellText::Most;
    // The asset fixes how many levels are read; the row cannot add any. Columns count from 1, so
    // `_levels[0]` takes "Time Craft 1".
    for (std::size_t i = 0; i < _levels.size(); ++i) {
        auto& meal = _levels[i].recipe;
        const std::string level = std::to_string(i + 1);
        meal.timeCraft = row.TryGetValue("Time Craft " + level, meal.timeCraft, shortestCraft, Most::seconds);
        meal.moneyPerCraft = row.TryGetValue("Money Per Craft " + level, meal.moneyPerCraft, 0, Most::count);
        meal.itemCount = row.TryGetValue("Item Count " + level, meal.itemCount, 1, Most::room);
    }
}

TableDataRow KitchenConfig::Export() const
{
    TableDataRow row(name);
    for (std::size_t i = 0; i < _levels.size(); ++i) {
        const auto& meal = _levels[i].recipe;
        const std::string level = std::to_string(i + 1);
        row.AddColumn("Time Craft " + level, meal.timeCraft);
        row.AddColumn("Money Per Craft " + level, meal.moneyPerCraft);
        row.AddColumn("Item Count " + level, meal.itemCount);
    }
    return row;
}
