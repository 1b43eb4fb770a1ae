/*
 * Registers the announcement's fields for authored data; `okButtonAction` is not among them and
 * comes from code.
 */
#include "quests/tutorials/NewFeatureModel.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(NewFeatureModel)
{
    FIELDS(TitleString, TitleNameString, FeatureSprite, FeatureBackgroundSprite, DescriptionString, DescriptionString2,
           ButtonText, delayList, includePartsList, iconSlots);
}
DESCRIBE(NewFeatureModelConfig) { FIELDS(_model); }
