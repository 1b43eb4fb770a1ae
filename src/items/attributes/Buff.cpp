/*
 * Applies one change to a `BuffVariable`, either the actor's own or one from a map that the caller
 * passes. `Activate` and `Diactivate` work on the actor and do nothing for a buff with source
 * tags, because `FindTarget` returns null for it. The paths meet in `Change`, where the operator
 * decides which part of the variable is set.
 */
#include "items/attributes/Buff.hpp"
#include "items/attributes/BuffVariable.hpp"
#include "items/attributes/GameplayAttributes.hpp"

DESCRIBE(Buff) { FIELDS(_attribute, _operator, _value, _valueOnDisable, _magnitude, _sourceTags); }

void Buff::Activate(GameplayAttributes& attrs) const
{
    if (BuffVariable* const var = FindTarget(attrs)) Change(*var, _value);
}

void Buff::Diactivate(GameplayAttributes& attrs) const
{
    BuffVariable* const var = FindTarget(attrs);
    if (!var) return;
    if (_operator != Operator::SetBase)
        Change(*var, -_value);
    else if (_valueOnDisable >= 0)
        Change(*var, _valueOnDisable);
}

void Buff::Evaluate(const AttributeVars& vars, const GameplayTags& sourceTags) const
{
    if (!_sourceTags.empty() && GameplayTagExtension::HasAllTags(sourceTags, _sourceTags))
        EvaluateWithMagnitudeValue(vars, 1);
}

void Buff::EvaluateWithMagnitudeValue(const AttributeVars& vars, float magnitudeValue) const
{
    // With a `_value` of 0.2 and a magnitude of 3, 0.6 is added. An attribute that the map lacks
    // is skipped.
    if (const auto found = vars.find(_attribute); found != vars.end()) Change(*found->second, _value * magnitudeValue);
}

BuffVariable* Buff::FindTarget(GameplayAttributes& attrs) const
{
    return _sourceTags.empty() ? attrs.Find(_attribute).Get() : nullptr;
}

void Buff::Change(BuffVariable& var, float amount) const
{
    switch (_operator) {
    case Operator::AddValue:
        return var.SetAdditive(var.additive() + amount);
    case Operator::AddMultiply:
        return var.SetMultiplicative(var.multiplicative() + amount);
    case Operator::SetBase:
        return var.SetBaseValue(amount);
    }
}
