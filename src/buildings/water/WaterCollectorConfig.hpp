#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

class Sprite;

class WaterCollectorConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(WaterCollectorConfig);
    struct WaterCollectorLevel {
        Ref<Sprite> icon;
        int priceWater = 9; ///< caps for one drink
        DESCRIBED(WaterCollectorLevel);
    };
    const std::vector<WaterCollectorLevel>& Rows() const { return _levels; }

    /// Reads the numbers of all levels from the row. If one is wrong, throws and changes nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    std::vector<WaterCollectorLevel> _levels;
};
