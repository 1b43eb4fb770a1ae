/*
 * Turns a station type into that station's data, and asks its process for the recipe's slot.
 */
#include "quest_kinds/crafting/StationRecipe.hpp"
#include "engine/platform/Log.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

CraftStationBehaviourData::RecipeSlotData* StationRecipe::Find(CraftStationEnumType type, const UpgradeRecipe* recipe)
{
    CraftStationInstanceData* const station = CraftStationBehaviour::Find(type);
    auto* const slot = station ? station->Process().GetRecipeSlot(recipe) : nullptr;
    // A missing station and a missing slot log alike; a null recipe leaves the name empty.
    if (!slot) Log::Error("Slot = null, " + GetName(type) + ", " + (recipe ? recipe->name : ""));
    return slot;
}
