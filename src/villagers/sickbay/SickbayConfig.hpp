#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

/// How many chips a healed villager brings, for each level that the sickbay can be given.
class SickbayConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(SickbayConfig);
    /// The reward at a level. Beyond the last one it logs an error, and gives that of the last one.
    int GetRewardCountFromLevel(int level) const;
    int LevelsCount() const { return int(_rewardCountList.size()); }

    /// All of the row or, when it throws, nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    std::vector<int> _rewardCountList;
};
