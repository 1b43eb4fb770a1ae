/*
 * Takes the four authored rates over from the original data on loading, while `_value`, the breath
 * that is left, stays untouched.
 */
#include "player/movement/Endurance.hpp"

DESCRIBE(Endurance) { FIELDS(_idleReplenishValue, _swimmingExpense, _miningExpense, _sprintExpense, _value); }

void Endurance::OnLoad(IData* originalData)
{
    const auto* const authored = dynamic_cast<Endurance*>(originalData);
    // Null or data of another type changes nothing.
    if (!authored) return;
    _idleReplenishValue = authored->_idleReplenishValue;
    _swimmingExpense = authored->_swimmingExpense;
    _miningExpense = authored->_miningExpense;
    _sprintExpense = authored->_sprintExpense;
}
