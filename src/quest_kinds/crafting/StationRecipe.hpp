#pragma once
#include "crafting/stations/CraftStationBehaviour.hpp"

/// Finds a recipe of a craft station, for conditions and actions.
class StationRecipe {
public:
    /// Returns none, and logs an error, when the scene lacks the station, or the station lacks the recipe.
    static CraftStationBehaviourData::RecipeSlotData* Find(CraftStationEnumType type, const UpgradeRecipe* recipe);
};
