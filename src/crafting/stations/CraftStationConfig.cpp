/*
 * Turns each authored slot into a recipe record, in the authored order, and hands its tab over as
 * a plain number.
 */
#include "crafting/stations/CraftStationConfig.hpp"

DESCRIBE(CraftStationConfig::CraftTableConfigSlot) { FIELDS(typeToggle); }
DESCRIBE(CraftStationConfig) { FIELDS(_slots); }

std::vector<CraftStationBehaviourData::RecipeSlotData> CraftStationConfig::GetRecipesData() const
{
    std::vector<CraftStationBehaviourData::RecipeSlotData> records;
    for (const CraftTableConfigSlot& slot : _slots) records.push_back(slot.MakeRecord(int(slot.typeToggle)));
    return records;
}
