#pragma once
#include "engine/object/Describe.hpp"
#include "items/skills/VariableMagnitude.hpp"

/// Computes one of the numbers of a tool, instead of what its tiers say.
class MagnitudeModificator : public Object {
public:
    DESCRIBED(MagnitudeModificator);
    VariableMagnitude variableMagnitude() const { return _variableMagnitude; }
    virtual float Calculate(int /*level*/, const Object* /*owner*/) const { return 0; }

private:
    VariableMagnitude _variableMagnitude = VariableMagnitude::NotUse;
};

/// Knows the numbers of one tier of a tool.
class IMagnitudeCalculator {
public:
    virtual ~IMagnitudeCalculator() = default;
    virtual float Calc(float baseValue, VariableMagnitude variableMagnitude) const = 0;
};

/// An effect that asks for the numbers it needs.
class IMagnitudeApplicationWithCalculator {
public:
    virtual ~IMagnitudeApplicationWithCalculator() = default;
    virtual void ApplyMagnitudes(const IMagnitudeCalculator& calculator) = 0;
};
