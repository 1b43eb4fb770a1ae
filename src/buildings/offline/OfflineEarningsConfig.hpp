#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"

/// How much a place makes while the player is away, how much input it takes for that, and how fast it works. There is
/// one entry for each level of the place.
class OfflineEarningsConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(OfflineEarningsConfig);
    struct OfflineEarningsLevel {
        int Output = 1;              ///< units that one batch makes
        int Input = 1;               ///< units that it uses up; at 0 a place that needs input makes nothing
        float CraftPerSecond = 0.1f; ///< batches a second
        DESCRIBED(OfflineEarningsLevel);
    };

    const OfflineEarningsLevel& GetLevel(int level) const { return _levels.at(std::size_t(level)); }
    int LevelsCount() const { return int(_levels.size()); }

    /// Replaces all levels by those of the row, such as "Level_1": "input|output|batches a second". If a value is
    /// wrong, throws and changes nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    OfflineEarningsLevel ReadLevel(const std::string& cell) const;

    std::vector<OfflineEarningsLevel> _levels;
};
