#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

class Sprite;

class KitchenConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(KitchenConfig);
    struct KitchenLevel {
        /// The numbers of one meal.
        struct KitchenLevelRecipeInfo {
            float timeCraft = 1;   ///< seconds
            int moneyPerCraft = 1; ///< price of the meal, in caps
            int itemCount = 1;     ///< units of ingredients for the meal
            DESCRIBED(KitchenLevelRecipeInfo);
        };
        Ref<Sprite> icon;
        KitchenLevelRecipeInfo recipe;
        DESCRIBED(KitchenLevel);
    };
    const std::vector<KitchenLevel>& Rows() const { return _levels; }

    /// Reads the numbers of all levels from the row. If one is wrong, throws and changes nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    std::vector<KitchenLevel> _levels;
};
