#pragma once
#include "config/tables/TableConfigBase.hpp"
#include "config/tables/TableCustomData.hpp"
#include "engine/data/Json.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Some levels of one recipe, in the order of their `LevelIndex`.
struct RecipeTableRow {
    std::string name; ///< the recipe's name
    std::vector<UpgradeRecipe::RecipeSlot> slots;
    DESCRIBED(RecipeTableRow);

    const std::string& RowKey() const { return name; }
};

/// Prices, timers and conditions of recipes, as JSON. In this table, levels count from 1:
///     { "Sawmill": { "level_1": { "0|Plank": "4", "timer": "30", "condition_0|CheckUpgradePanelLevel": "Workshop|1" }
///     } }
class RecipeTableData final : public TableCustomData<RecipeTableRow> {
public:
    DESCRIBED(RecipeTableData);
    /// Logs the first error and stops there. The recipes that stand before the error are imported.
    void ImportJSON(std::string_view raw) override;
    std::string ExportJSON() const override { return ExportRows().WriteIndented(); }
    void ImportRows(const Json& recipes);
    Json ExportRows() const;
};

class RecipeTable final : public TableConfigBase<RecipeTableData> {
public:
    DESCRIBED(RecipeTable);
    using Table = RecipeTableData;
    using TableRow = RecipeTableRow;
    class Importer;
};
