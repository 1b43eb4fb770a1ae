#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "engine/object/Asset.hpp"
#include "engine/object/Describe.hpp"

class GoldChestConfig final : public Asset, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(GoldChestConfig);
    struct LevelData {
        int Count = 0; ///< coins
        DESCRIBED(LevelData);
    };

    bool Enabled = true;
    std::vector<LevelData> LevelsData; ///< without a pickaxe, then for each of its tiers; the last one holds beyond
    float Cooldown = 0;                ///< seconds after an opening
    float SpawnCooldown = 0;           ///< seconds from one appearance to the next, at least
    float ShowPopupRadius = 0, ShowChestRadius = 0; ///< metres

    /// A row that is wrong changes nothing. One without coins keeps those of the asset.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    template <class Config, class Visit> static void VisitColumns(Config& config, const Visit& visit);
    void Read(const TableDataRow& row);
};
