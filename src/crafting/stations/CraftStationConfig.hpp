#pragma once
#include "crafting/stations/CraftConfigBase.hpp"

/// The recipes of the laboratory, or of another station that makes things.
class CraftStationConfig final : public CraftConfigBase {
public:
    DESCRIBED(CraftStationConfig);

    /// The tabs of a station's window. Each recipe stands under `All` and under one other tab.
    enum class ToggleType : int { All, Tool, Nut, Lighting, ExclamationPoint, Laboratory, Tier1, Tier2, Tier3 };

    struct CraftTableConfigSlot : Slot {
        ToggleType typeToggle = ToggleType::Tool;
        DESCRIBED(CraftTableConfigSlot);
    };

    std::vector<CraftStationBehaviourData::RecipeSlotData> GetRecipesData() const override;

private:
    std::vector<CraftTableConfigSlot> _slots;
};
ENUM_NAMES(CraftStationConfig::ToggleType, All, Tool, Nut, Lighting, ExclamationPoint, Laboratory, Tier1, Tier2, Tier3)
