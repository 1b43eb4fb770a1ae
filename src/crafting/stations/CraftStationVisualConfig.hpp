#pragma once
#include "config/localization/LocalizationString.hpp"
#include "crafting/stations/CraftStationConfig.hpp"
#include "crafting/stations/window/UICraftStationRecipePopup.hpp"
#include "engine/math/Color.hpp"

class CommonItem;

/// How a station's window, its popups and its blueprints look.
class CraftStationVisualConfig final : public Asset {
public:
    DESCRIBED(CraftStationVisualConfig);

    // Blueprints that lie in the world
    Ref<SceneObject> fxBlueprintTemplate; ///< the glow around them
    Ref<CommonItem> blueprintItem;

    // The window
    LocalizationString titleText;
    LocalizationString descriptionText; ///< shown in the list of all stations
    Color countCraftColor;
    Ref<Sprite> titleSprite, backgroundSprite, backgroundRecipeSlotsSprite, scrollSprite, scrollBackgroundSprite;
    Ref<SceneObject> processSlotTemplate, recipeSlotTemplate, toggleTemplate;
    std::vector<CraftStationConfig::ToggleType> orderToggles;

    UICraftStationRecipePopup::TypePopup unlockPopup, completeCraftPopup;
};
