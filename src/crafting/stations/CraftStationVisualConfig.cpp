/*
 * Lists the fields that make up a station's look, from texts and sprites to templates, tab order
 * and popup kinds; it holds no logic.
 */
#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "items/elements/CommonItem.hpp"

DESCRIBE(CraftStationVisualConfig)
{
    FIELDS(fxBlueprintTemplate, blueprintItem, titleText, descriptionText, countCraftColor, titleSprite,
           backgroundSprite, backgroundRecipeSlotsSprite, scrollSprite, scrollBackgroundSprite, processSlotTemplate,
           recipeSlotTemplate, toggleTemplate, orderToggles, unlockPopup, completeCraftPopup);
}
