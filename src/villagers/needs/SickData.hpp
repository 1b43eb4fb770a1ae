#pragma once
#include "save/data/IData.hpp"
#include "villagers/needs/IVillagerState.hpp"

/// Whether a villager is ill. The default is ill; for a healthy villager set `CurrenValue` to 1.
class SickData final : public IData, public IDataSaveEvent, public IVillagerState {
public:
    DESCRIBED(SickData);
    static constexpr float MinValue = 0, MaxValue = 1;

    bool IsAddResourceForHealing = false; ///< he brings the sickbay its reward after he is healed
    bool IsCanBeSick = true;
    bool IsEnable = true;
    float CurrenValue = MinValue; ///< his health: 0 = ill, 1 = healthy

    void SetValue(float value);
    void SetValueMin() { CurrenValue = MinValue; }
    void SetValueMax() { CurrenValue = MaxValue; }

    bool IsCanActivate() const override { return IsCanBeSick && CurrenValue != MinValue; }
    bool IsActivate() const override { return IsCanBeSick && CurrenValue <= MinValue && IsEnable; }
    StateType GetStateType() const override { return StateType::SickFromTimer; }
    void SetActivate(bool enable) override;
    void SetCustomCondition(bool enable) override { IsAddResourceForHealing = enable; }
    Event<bool>& OnChangeState() override { return _onChangeState; }
    void OnLoad(IData* originalData) override;

private:
    Event<bool> _onChangeState;
};
