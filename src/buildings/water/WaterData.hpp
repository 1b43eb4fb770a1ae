#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "save/data/IData.hpp"

/// The water that the player carries, beside what the collector can hold. It stands in a `DataConfiguration`, so the
/// collector, the player and the HUD share it, and it outlives the scene.
class WaterData final : public ISharedData {
public:
    DESCRIBED(WaterData);
    int MaxWaterCount = 0, CurrentWaterCount = 0;
    Event<> onLevelWaterChanged, onMaxWaterChanged;

    void AddWater(int count);
    void SetMaxWater(int count);
    void Reset() override { AddWater(-CurrentWaterCount); }
};
