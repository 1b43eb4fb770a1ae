/*
 * Pairs each change of the two numbers with an event, by which others follow them.
 */
#include "buildings/water/WaterData.hpp"
#include "items/inventory/Amount.hpp"

DESCRIBE(WaterData) { FIELDS(MaxWaterCount, CurrentWaterCount); }

void WaterData::AddWater(int count)
{
    CurrentWaterCount = Amount::Add(CurrentWaterCount, count);
    // Raised after the change, so listeners read the new amount.
    onLevelWaterChanged();
}

void WaterData::SetMaxWater(int count)
{
    MaxWaterCount = count;
    onMaxWaterChanged();
}
