#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "save/data/IData.hpp"

/// The water that the player carries, and how much the collector can hold. The collector, the player and the HUD share
/// this object. It is kept in a `DataConfiguration`, and so outlives the scene.
class WaterData final : public ISharedData {
public:
    DESCRIBED(WaterData);
    int MaxWaterCount = 0, CurrentWaterCount = 0;
    Event<> onLevelWaterChanged, onMaxWaterChanged;

    void AddWater(int count);
    void SetMaxWater(int count);
    void Reset() override { AddWater(-CurrentWaterCount); }
};
