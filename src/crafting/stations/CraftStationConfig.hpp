#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "config/tables/TableDataRow.hpp"
#include "crafting/stations/ICraftConfig.hpp"
#include "engine/object/Asset.hpp"

/// The recipes of the laboratory, or of another station that makes things.
class CraftStationConfig final : public Asset, public ICraftConfig, public ITableRowSource<TableDataRow> {
public:
    DESCRIBED(CraftStationConfig);

    /// The tabs of a station's window. No recipe stands under `All` alone.
    enum class ToggleType : int { All, Tool, Nut, Lighting, ExclamationPoint, Laboratory, Tier1, Tier2, Tier3 };

    struct CraftTableConfigSlot {
        ToggleType typeToggle = ToggleType::Tool;
        Ref<UpgradeRecipe> recipe;
        bool isUnlock = false;
        bool isOneCraft = false; ///< it can be crafted only `maxCraft` times
        int maxCraft = 1;
        DESCRIBED(CraftTableConfigSlot);
    };

    std::vector<CraftStationBehaviourData::RecipeSlotData> GetRecipesData() const override;
    bool HasRecipe(const UpgradeRecipe* recipe) const override;
    const CraftStationVisualConfig& GetVisualConfig() const override;
    bool IsUseCraftOrder() const override { return _isUseCraftOrder; }

    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    bool _isUseCraftOrder = false;
    Ref<CraftStationVisualConfig> _craftStationVisualConfig;
    std::vector<CraftTableConfigSlot> _slots;
};
ENUM_NAMES(CraftStationConfig::ToggleType, All, Tool, Nut, Lighting, ExclamationPoint, Laboratory, Tier1, Tier2, Tier3)
