/*
 * Works out one number from its base, additive and multiplicative parts and reports it to
 * listeners. The setters store their part and go through `Recalculate`, which raises both events
 * or, while locked, only marks the value as out of date. Variables can follow each other through
 * these events, so they must not form a ring.
 */
#include "items/attributes/BuffVariable.hpp"
#include <cmath>
#include <utility>

// Under the default rounding mode, halves go to the even number: 2.5 gives 2 and 3.5 gives 4.
int BuffVariable::valueRoundInt() const { return int(std::nearbyint(_value)); }

void BuffVariable::SetBaseValue(float value)
{
    _baseValue = value;
    Recalculate();
}

void BuffVariable::SetAdditive(float value)
{
    _additive = value;
    Recalculate();
}

void BuffVariable::SetMultiplicative(float value)
{
    _multiplicative = value;
    Recalculate();
}

void BuffVariable::ResetModificators()
{
    _additive = 0;
    _multiplicative = 1;
    Recalculate();
}

void BuffVariable::Recalculate()
{
    if (_lockRecalculate) {
        _isDirty = true;
        return;
    }
    const float product = (_baseValue + _additive) * _multiplicative;
    // (10 + 5) × 1.2 gives 18. The new value is stored before the events, so listeners that read
    // `value` already see it.
    const float oldValue = std::exchange(_value, product > 0 ? product : 0);
    onChanged(_value);
    onChanged2(oldValue, _value);
}

void BuffVariable::RecalculateIfDirty()
{
    // The mark is cleared first; if the variable is still locked, `Recalculate` sets it again and
    // the change is not lost.
    if (std::exchange(_isDirty, false)) Recalculate();
}

void BuffVariable::OnChangedAndCall(const Object* owner, const std::function<void(float)>& action)
{
    if (!action) return;
    action(_value);
    onChanged.Add(owner, action);
}

void BuffVariable::SetBaseVariable(BuffVariable& other)
{
    other.OnChangedAndCall(this, [this](float value) { SetBaseValue(value); });
}

void BuffVariable::AddMultiplierVar(BuffVariable* multiplier)
{
    if (!multiplier) return;
    SetMultiplicative(_multiplicative + multiplier->value() - 1);
    // Later changes add only the difference, so other contributions stay: from 1.2 to 1.5 adds
    // 0.3.
    multiplier->onChanged2.Add(
        this, [this](float oldValue, float newValue) { SetMultiplicative(_multiplicative + newValue - oldValue); });
}

void BuffVariable::AddInverseMultiplierVar(BuffVariable* divisor)
{
    if (!divisor) return;
    // A divisor of 0 counts as 1 and so has no effect. A divisor of 2 gives 0.5 - 1, which lowers
    // the multiplier by 0.5.
    const auto inverse = [](float value) { return value == 0 ? 1 : 1 / value; };
    SetMultiplicative(_multiplicative + inverse(divisor->value()) - 1);
    divisor->onChanged2.Add(this, [this, inverse](float oldValue, float newValue) {
        if (newValue != oldValue) SetMultiplicative(_multiplicative + inverse(newValue) - inverse(oldValue));
    });
}
