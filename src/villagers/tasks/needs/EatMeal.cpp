#include "buildings/work_places/Kitchen.hpp"
#include "engine/animation/Animator.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/objects/AnimatorExtensions.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/needs/NeedMeters.hpp"
#include "villagers/tasks/needs/ConsumeTask.hpp"

/// Eats at the kitchen, and writes the price. Fails without a meal, or without room for his payment.
class EatMeal final : public ConsumeTask {
public:
    DESCRIBED(EatMeal);

protected:
    void OnExecute() override
    {
        constexpr float fadeShare = 0.05f;
        if (Kitchen->ExitItemFilled() < MealAmount || !Cargo->CanAddSlots(Kitchen->EatPrice())) return EndAction(false);
        TakeProp(MealEquip.Get());
        Animator->CrossFadeByShare(EatMealAnimKey, fadeShare);
        eatPrice.Set(Kitchen->EatPrice());
        StartRoutine(Eat());
    }

private:
    bool IsEating() const { return AnimatorExtensions::IsAnimationPlaying(Animator.Get(), EatMealAnimKey); }

    Routine Eat()
    {
        constexpr float bowlIsEmpty = 0.75f;
        co_await NextFrame{};
        co_await NextFrame{};
        Kitchen->RemoveMeal(MealAmount);
        while (IsEating()) {
            if (AnimatorExtensions::IsAnimationPlayedUntil(Animator.Get(), EatMealAnimKey, bowlIsEmpty)) PutPropAway();
            co_await NextFrame{};
        }
        Agent().Ensure<StarveData>().Replenish(float(MealAmount));
        EndAction(true);
    }

    Required<Ref<::Kitchen>> Kitchen;
    Parameter<int> eatPrice;      ///< the caps that he owes
    std::string EatMealAnimKey;   ///< the state of his animation graph
    Ref<EquipmentItem> MealEquip; ///< held in his hand meanwhile; may be none
    int MealAmount = 1;           ///< meals that he takes from the kitchen and adds to his meter
};
DESCRIBE(EatMeal) { FIELDS(Kitchen, eatPrice, EatMealAnimKey, MealEquip, MealAmount); }
