#pragma once
#include "engine/object/Event.hpp"

/// A number that tools and effects change: (base + additive) × multiplicative, and never below 0.
class BuffVariable final : public Object {
public:
    explicit BuffVariable(float baseValue) : _baseValue(baseValue), _value(baseValue) {}

    float value() const { return _value; }
    int valueRoundInt() const;
    float baseValue() const { return _baseValue; }
    float additive() const { return _additive; }
    float multiplicative() const { return _multiplicative; }

    // Each call raises `onChanged` and `onChanged2`, even if the value stays the same.
    void SetBaseValue(float value);
    void SetAdditive(float value);
    void SetMultiplicative(float value);
    void ResetModificators();
    void Recalculate();
    Event<float> onChanged;         ///< passes the new value
    Event<float, float> onChanged2; ///< passes the old and the new value; raised after `onChanged`

    /// While the variable is locked, `value` stays as it is. After unlocking, `RecalculateIfDirty` brings it up to
    /// date.
    void SetLockRecalculate(bool isLocked) { _lockRecalculate = isLocked; }
    void RecalculateIfDirty();

    /// Calls the action now, and at each change.
    void OnChangedAndCall(const Object* owner, const std::function<void(float)>& action);
    // These make this value follow another variable. A null pointer is ignored.
    void SetBaseVariable(BuffVariable& other);
    void AddMultiplierVar(BuffVariable* multiplier); ///< a value of 1.2 adds 0.2 to `multiplicative`
    void AddInverseMultiplierVar(BuffVariable* divisor);

private:
    float _baseValue;
    float _additive = 0;
    float _multiplicative = 1; ///< two multipliers of 1.2 make 1.4, not 1.44
    float _value;
    bool _isDirty = false;
    bool _lockRecalculate = false;
};
