#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "crafting/stations/ICraftConfig.hpp"
#include "engine/object/Asset.hpp"

/// The base of all stations' configurations, which differ only in their tabs.
class CraftConfigBase : public Asset, public ICraftConfig, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(CraftConfigBase);

    struct Slot {
        Ref<UpgradeRecipe> recipe;
        bool isUnlock = false;
        bool isOneCraft = false; ///< lets the player craft the recipe only `maxCraft` times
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
