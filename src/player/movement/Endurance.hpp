#pragma once
#include "engine/object/Describe.hpp"
#include "save/data/IData.hpp"

/// How much breath a character has left: 0 to 1.
class Endurance final : public IData, public IDataSaveEvent {
public:
    DESCRIBED(Endurance);
    void ApplySprintExpense(float deltaTime) { ApplyCountReplenish(-_sprintExpense * deltaTime); }
    void ApplySwimmmingExpense(float deltaTime) { ApplyCountReplenish(-_swimmingExpense * deltaTime); }
    void ApplyMiningExpense() { ApplyCountReplenish(-_miningExpense); }
    void ApplyIdleReplenish(float deltaTime) { ApplyCountReplenish(_idleReplenishValue * deltaTime); }
    void ApplyCountReplenish(float value) { _value = Clamp01(_value + value); }

    float GetFillAmount() const { return _value; }
    bool IsZero() const { return _value < 0.001f; }

    void OnLoad(IData* originalData) override;

private:
    float _idleReplenishValue = 0.5f, _swimmingExpense = 1, _sprintExpense = 0.1f; ///< gain or loss in each second
    float _miningExpense = 0.1f;                                                   ///< loss at each swing of the tool
    float _value = 1;
};
