#pragma once
#include "save/data/IData.hpp"
#include "villagers/needs/IVillagerState.hpp"

/// Whether a villager is ill. As constructed he is: a healthy one is authored with a value of 1.
class SickData final : public IData, public IVillagerState {
public:
    DESCRIBED(SickData);
    static constexpr float MinValue = 0, MaxValue = 1;

    bool IsAddResourceForHealing = false; ///< he will bring the sickbay its reward
    bool IsCanBeSick = true;
    bool IsEnable = true;
    float CurrenValue = MinValue; ///< his health

    void SetValue(float value);
    void SetValueMin() { CurrenValue = MinValue; }
    void SetValueMax() { CurrenValue = MaxValue; }

    bool IsCanActivate() const override { return IsCanBeSick && CurrenValue != MinValue; }
    bool IsActivate() const override { return IsCanBeSick && CurrenValue <= MinValue && IsEnable; }
    StateType GetStateType() const override { return StateType::SickFromTimer; }
    void SetActivate(bool enable) override;
    void SetCustomCondition(bool enable) override { IsAddResourceForHealing = enable; }
    Event<bool>& OnChangeState() override { return _onChangeState; }

private:
    Event<bool> _onChangeState;
};
