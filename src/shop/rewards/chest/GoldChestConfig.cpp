/*
 * Moves the chest's settings between the asset and a table row. `VisitColumns` holds the single
 * list of plain columns for both directions, so a setting added there is imported and exported
 * alike. The coin counts are handled apart, as their number varies.
 */
#include "shop/rewards/chest/GoldChestConfig.hpp"

DESCRIBE(GoldChestConfig::LevelData) { FIELDS(Count); }
DESCRIBE(GoldChestConfig) { FIELDS(Enabled, LevelsData, Cooldown, SpawnCooldown, ShowPopupRadius, ShowChestRadius); }

template <class Config, class Visit> void GoldChestConfig::VisitColumns(Config& config, const Visit& visit)
{
    visit("Enabled", config.Enabled);
    using Most = CellText::Most;
    visit("Cooldown", config.Cooldown, 0, Most::seconds);
    visit("Spawn Cooldown", config.SpawnCooldown, 0, Most::seconds);
    visit("Show Popup Radius", config.ShowPopupRadius, 0, Most::metres);
    visit("Show Chest Radius", config.ShowChestRadius, 0, Most::metres);
}

void GoldChestConfig::Import(const TableDataRow& row)
{
    VisitColumns(*this, [&](const char* column, auto& value, auto... limits) {
        // The present value is handed in as the fallback.
        value = row.TryGetValue(column, value, limits...);
    });
    if (row.CountColumns("Coins Count") > 0) LevelsData.clear();
    for (const auto& [column, cell] : row.Columns())
        if (column.find("Coins Count") != std::string::npos)
            CellText::Read(cell, LevelsData.emplace_back().Count, 0, CellText::Most::count);
}

TableDataRow GoldChestConfig::Export() const
{
    TableDataRow row(name);
    VisitColumns(*this, [&](const char* column, const auto& value, auto...) { row.AddColumn(column, value); });
    for (std::size_t i = 0; i < LevelsData.size(); ++i)
        row.AddColumn("Coins Count " + std::to_string(i), LevelsData[i].Count);
    return row;
}
