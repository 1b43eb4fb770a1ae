/*
 * Runs the countdown of a lent tool. `Activate` fetches the shared record and starts a routine
 * that lowers its `AbilityTime` each frame. Since the time lives in the record and not in the
 * effect, time added elsewhere during the countdown simply prolongs it.
 */
#include "shop/rewards/RewardEquipmentItemLifetime.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"

DESCRIBE(RewardEquipmentItemLifetime) { FIELDS(_timer, _timerMagnitude, _equipmentItem, _rewardType); }

void RewardEquipmentItemLifetime::ApplyMagnitudes(const IMagnitudeCalculator& calculator)
{
    _timer = calculator.Calc(_timer, _timerMagnitude);
}

void RewardEquipmentItemLifetime::Activate(GameplayAttributes& attrs)
{
    _rewardData = &GameplayRewardsService::SharedDataOf(_rewardType);
    // Two countdowns on one record would use up the time twice as fast.
    attrs.StopRoutine(_countdown);
    _countdown = attrs.StartRoutine(CountDown(&attrs));
}

void RewardEquipmentItemLifetime::Deactivate(GameplayAttributes& attrs) { attrs.StopRoutine(_countdown); }

/// Lasts at least a frame: the tool must not leave the inventory while it is being added.
Routine RewardEquipmentItemLifetime::CountDown(Ref<GameplayAttributes> attrs)
{
    // Copies, as taking the tool away ends this effect.
    const auto data = _rewardData;
    const auto tool = _equipmentItem;
    do {
        co_await NextFrame{};
        // Stops at 0, so 0.01 seconds left and a frame of 0.016 give 0 and not a negative rest.
        data->AbilityTime = std::max(0.0, data->AbilityTime - Time::RealDelta());
    } while (data->IsUse());

    const IDiNode& node = IDiNode::Of(attrs->Owner());
    node.Get<CharacterEquipment>()->RemoveEquipment(*tool);
    node.Get<CharacterInventory>()->Collection().Remove(tool, 1);
    data->OnAbilityEnded();
}
