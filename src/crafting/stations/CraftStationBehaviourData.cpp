/*
 * Names the fields of the station records and keeps two small rules: how remaining time shrinks,
 * and how an ad placement is put together.
 */
#include "crafting/stations/CraftStationBehaviourData.hpp"
#include "crafting/shared/Craft.hpp"
#include <algorithm>

DESCRIBE(CraftStationBehaviourData::RecipeReference) { FIELDS(instanceID); }
DESCRIBE(CraftStationBehaviourData::RecipeSlotData)
{
    FIELDS(recipe, toggleType, isUnlock, showNewMarker, countCraft, maxCountCraft, recipeName);
}
DESCRIBE(CraftStationBehaviourData::ProcessSlotData)
{
    FIELDS(recipe, isReadyGet, isPause, allTime, lostTime, secondsSkipped, gemsConsumedForSkip, recipeName);
}

void CraftStationBehaviourData::ProcessSlotData::RemoveLostTime(float seconds)
{
    // `wholeTime` is tested first, as the clamp would turn its -1 into 0 seconds. With 10 seconds
    // left, 25 gives 0 and -5 leaves 10.
    lostTime = seconds == wholeTime ? 0 : std::max(0.f, lostTime - std::max(0.f, seconds));
}

std::string CraftStationBehaviourData::GetADPlacement(const UpgradeRecipe* recipe, const std::string& adPlacementBase)
{
    return recipe ? adPlacementBase + Craft(*recipe).GetFormatName() : "";
}
