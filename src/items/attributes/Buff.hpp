#pragma once
#include "items/attributes/Attribute.hpp"
#include "items/attributes/GameplayTag.hpp"
#include "items/skills/VariableMagnitude.hpp"
#include <map>

class BuffVariable;
class GameplayAttributes;

using AttributeVars = std::map<Attribute, BuffVariable*>;

/// One change that an effect makes to an attribute.
class Buff {
public:
    DESCRIBED(Buff);
    enum class Operator : int { AddValue, AddMultiply, SetBase };

    Attribute attribute() const { return _attribute; }
    float value() const { return _value; }
    VariableMagnitude magnitude() const { return _magnitude; }
    void ApplyMultiplier(float multiplier) { _value *= multiplier; }

    void Activate(GameplayAttributes& attrs) const;
    void Diactivate(GameplayAttributes& attrs) const;

    // These apply the buff to the given numbers, not to the actor.
    /// Only for a buff that has `_sourceTags`: all of them must be among `sourceTags`.
    void Evaluate(const AttributeVars& vars, const GameplayTags& sourceTags) const;
    void EvaluateWithMagnitudeValue(const AttributeVars& vars, float magnitudeValue) const;

private:
    BuffVariable* FindTarget(GameplayAttributes& attrs) const;
    void Change(BuffVariable& var, float amount) const;

    Attribute _attribute = Attribute::None;
    Operator _operator = Operator::AddValue;
    /// With `AddValue`, what is added; with `AddMultiply`, 0.2 for 20 % more; with `SetBase`, the new base value.
    float _value = 1;
    /// Base value of the attribute after a `SetBase` buff has ended; below 0 = stays as the buff has set it.
    float _valueOnDisable = -1;
    /// Which number of the skill's level or the tool's tier multiplies `_value`, such as the damage.
    VariableMagnitude _magnitude = VariableMagnitude::NotUse;
    GameplayTags _sourceTags; ///< if there are any, only `Evaluate` applies this buff
};
ENUM_NAMES(Buff::Operator, AddValue, AddMultiply, SetBase)
