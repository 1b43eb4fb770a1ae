#pragma once
#include "items/effects/GameplayEffect.hpp"
#include "items/skills/MagnitudeModificator.hpp"
#include "shop/rewards/GameplayRewardsService.hpp"

class EquipmentItem;

/// The effect of a tool that the player has only for a while. Counts down real seconds, then takes the tool away and
/// starts the reward's cooldown.
class RewardEquipmentItemLifetime final : public GameplayEffect, public IMagnitudeApplicationWithCalculator {
public:
    DESCRIBED(RewardEquipmentItemLifetime);

    void Activate(GameplayAttributes& attrs) override;
    void Deactivate(GameplayAttributes& attrs) override;
    void ApplyMagnitudes(const IMagnitudeCalculator& calculator) override;

    GameplayRewardType RewardType() const { return _rewardType; }
    double ReminedTime() const { return _rewardData ? _rewardData->AbilityTime : 0; } ///< seconds that are left
    float GetReminedTimer() const { return _timer; } ///< despite its name, for how many seconds the tool is lent

private:
    Routine CountDown(Ref<GameplayAttributes> attrs);

    float _timer = 0;
    VariableMagnitude _timerMagnitude = VariableMagnitude::NotUse;
    Ref<EquipmentItem> _equipmentItem;
    GameplayRewardType _rewardType = GameplayRewardType::Monowheel;

    Ref<GameplayRewardsService::GameplayRewardData> _rewardData;
    RoutineId _countdown = 0;
};
