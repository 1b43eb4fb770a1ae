#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

/// How many chips a healed villager brings at each level of the sickbay.
class SickbayConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(SickbayConfig);
    /// The reward at a level. For a level that is too high it logs an error and returns the reward of the last level.
    int GetRewardCountFromLevel(int level) const;
    int LevelsCount() const { return int(_rewardCountList.size()); }

    /// If the row has a mistake, throws and changes nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    std::vector<int> _rewardCountList;
};
