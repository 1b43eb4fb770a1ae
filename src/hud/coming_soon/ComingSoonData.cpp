/*
 * Lists the fields of the window's content and of the asset that wraps it.
 */
#include "hud/coming_soon/ComingSoonData.hpp"
#include "engine/canvas/drawing/Sprite.hpp"

DESCRIBE(ComingSoonData)
{
    FIELDS(TitleString, DescriptionString, DescriptionString2, Icon, showClaim, showDelay, items, delayList,
           delayListNotClaim);
}
DESCRIBE(ComingSoonConfig) { FIELDS(_data); }
