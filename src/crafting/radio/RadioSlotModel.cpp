/*
 * Registers the texts, pictures and flags of a row, without `HasProduct` and the events.
 */
#include "crafting/radio/RadioSlotModel.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(RadioSlotModel)
{
    FIELDS(Order, WorkshopKey, IsUnlock, IsNeedFirstInitTutor, EnablePointAnimation, BackgroundSprite, TitleString,
           DescriptionString, NpcSprite, ShopImage);
}
