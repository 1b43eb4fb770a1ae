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
    /// The first entry is for a player without a pickaxe, the next ones are for the tiers of his pickaxe. The last one
    /// serves all higher tiers.
    std::vector<LevelData> LevelsData;
    float Cooldown = 0; ///< seconds for which the chest stays away after it was opened
    /// Seconds from one appearance of the chest until it may appear again.
    float SpawnCooldown = 0;
    float ShowPopupRadius = 0, ShowChestRadius = 0; ///< metres

    /// A row with a mistake changes nothing. A row without coins keeps the coins of the asset.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    template <class Config, class Visit> static void VisitColumns(Config& config, const Visit& visit);
};
