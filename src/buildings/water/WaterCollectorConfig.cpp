/*
 * Carries the caps price of each level to and from a table row, whose columns count from 1: index
 * 0 is "Price Water 1".
 */
#include "buildings/water/WaterCollectorConfig.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(WaterCollectorConfig) { FIELDS(_levels); }
DESCRIBE(WaterCollectorConfig::WaterCollectorLevel) { FIELDS(icon, priceWater); }

void WaterCollectorConfig::Import(const TableDataRow& row)
{
    // The asset decides how many levels there are; a row can't add any. Icons stay out of the
    // table.
    for (std::size_t i = 0; i < _levels.size(); ++i)
        _levels[i].priceWater =
            row.TryGetValue("Price Water " + std::to_string(i + 1), _levels[i].priceWater, 0, CellText::Most::count);
}

TableDataRow WaterCollectorConfig::Export() const
{
    TableDataRow row(name);
    for (std::size_t i = 0; i < _levels.size(); ++i)
        row.AddColumn("Price Water " + std::to_string(i + 1), _levels[i].priceWater);
    return row;
}
