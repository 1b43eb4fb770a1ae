#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "crafting/stations/ICraftConfig.hpp"
#include "engine/object/Asset.hpp"

/// What the configurations of all stations have in common: they differ only in their tabs.
class CraftConfigBase : public Asset, public ICraftConfig, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(CraftConfigBase);

    struct Slot {
        Ref<UpgradeRecipe> recipe;
        bool isUnlock = false;
        bool isOneCraft = false; ///< it can be crafted only `maxCraft` times
        int maxCraft = 1;
        DESCRIBED(Slot);

        CraftStationBehaviourData::RecipeSlotData MakeRecord(int tab) const;
    };

    bool HasRecipe(const UpgradeRecipe* recipe) const override;
    const CraftStationVisualConfig& GetVisualConfig() const override;
    bool IsUseCraftOrder() const override { return _isUseCraftOrder; }

    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    bool _isUseCraftOrder = false;
    Ref<CraftStationVisualConfig> _craftStationVisualConfig;
};
