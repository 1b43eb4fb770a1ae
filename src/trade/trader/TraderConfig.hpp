#pragma once
#include "crafting/stations/CraftConfigBase.hpp"

/// The trader's offers. To the code he is a craft station like the laboratory: an offer is a recipe, paid at once and
/// collected later.
class TraderConfig final : public CraftConfigBase {
public:
    DESCRIBED(TraderConfig);
    enum class TraderCategory : int { Quest, Stuff, Keycard };
    struct CraftTableConfigSlot : Slot {
        TraderCategory typeToggle = TraderCategory::Quest;
        DESCRIBED(CraftTableConfigSlot);
    };

    std::vector<CraftStationBehaviourData::RecipeSlotData> GetRecipesData() const override;

private:
    std::vector<CraftTableConfigSlot> _slots;
};
ENUM_NAMES(TraderConfig::TraderCategory, Quest, Stuff, Keycard)
