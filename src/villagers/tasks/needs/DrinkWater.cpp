#include "buildings/water/WaterCollector.hpp"
#include "engine/animation/Animator.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/objects/AnimatorExtensions.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/needs/NeedMeters.hpp"
#include "villagers/tasks/needs/ConsumeTask.hpp"

/// Drinks at the collector, and writes the price. Fails without water, or without room for his payment.
class DrinkWater final : public ConsumeTask {
public:
    DESCRIBED(DrinkWater);

protected:
    void OnExecute() override
    {
        constexpr float fade = 0.05f;
        if (Collector->WaterCargoCount() < DrinkAmount || !Cargo->CanAddSlots(Collector->PriceWater()))
            return EndAction(false);
        Collector->AddWaterCount(-DrinkAmount);
        TakeProp(BottleEquip.Get());
        Animator->CrossFade(DrinkWaterAnimKey, fade);
        priceWater.Set(Collector->PriceWater());
        StartRoutine(Drink());
    }

private:
    Routine Drink()
    {
        co_await NextFrame{};
        do co_await NextFrame{};
        while (AnimatorExtensions::IsAnimationPlaying(Animator.Get(), DrinkWaterAnimKey));
        Agent().Ensure<ThirstData>().Replenish(float(DrinkAmount));
        EndAction(true);
    }

    Required<Ref<WaterCollector>> Collector;
    Parameter<int> priceWater;      ///< the caps that he owes
    std::string DrinkWaterAnimKey;  ///< the state of his animation graph
    Ref<EquipmentItem> BottleEquip; ///< held in his hand meanwhile; may be none
    int DrinkAmount = 1;            ///< units that he takes from the tank and adds to his meter
};
DESCRIBE(DrinkWater) { FIELDS(Collector, priceWater, DrinkWaterAnimKey, BottleEquip, DrinkAmount); }
