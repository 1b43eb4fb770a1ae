/*
 * Turns the configured offers into recipe records, keeping their order and passing each one's
 * category on as its integer value.
 */
#include "trade/trader/TraderConfig.hpp"

DESCRIBE(TraderConfig::CraftTableConfigSlot) { FIELDS(typeToggle); }
DESCRIBE(TraderConfig) { FIELDS(_slots); }

std::vector<CraftStationBehaviourData::RecipeSlotData> TraderConfig::GetRecipesData() const
{
    std::vector<CraftStationBehaviourData::RecipeSlotData> offers;
    for (const CraftTableConfigSlot& offer : _slots) offers.push_back(offer.MakeRecord(int(offer.typeToggle)));
    return offers;
}
