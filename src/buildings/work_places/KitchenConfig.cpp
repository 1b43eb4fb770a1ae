#include "buildings/work_places/KitchenConfig.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(KitchenConfig) { FIELDS(_levels); }
DESCRIBE(KitchenConfig::KitchenLevel) { FIELDS(icon, recipe); }
DESCRIBE(KitchenConfig::KitchenLevel::KitchenLevelRecipeInfo) { FIELDS(timeCraft, moneyPerCraft, itemCount); }

void KitchenConfig::Import(const TableDataRow& row)
{
    for (std::size_t i = 0; i < _levels.size(); ++i) {
        auto& meal = _levels[i].recipe;
        const std::string level = std::to_string(i + 1);
        if (const float time = row.TryGetValue("Time Craft " + level, meal.timeCraft); time > 0) meal.timeCraft = time;
        meal.moneyPerCraft = row.TryGetValue("Money Per Craft " + level, meal.moneyPerCraft);
        meal.itemCount = row.TryGetValue("Item Count " + level, meal.itemCount);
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
