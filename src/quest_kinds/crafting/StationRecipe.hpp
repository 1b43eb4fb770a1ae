#pragma once
#include "crafting/stations/CraftStationBehaviour.hpp"

/// A recipe of a station, as conditions and actions ask for it.
class StationRecipe {
public:
    /// None, with an error in the log, when the scene has no such station or that has no such recipe.
    static CraftStationBehaviourData::RecipeSlotData* Find(CraftStationEnumType type, const UpgradeRecipe* recipe);
};
