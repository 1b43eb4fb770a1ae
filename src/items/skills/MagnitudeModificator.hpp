#pragma once
#include "engine/object/Describe.hpp"
#include "items/skills/VariableMagnitude.hpp"

/// Computes a number of a tool that would otherwise come from its tiers.
class MagnitudeModificator : public Object {
public:
    DESCRIBED(MagnitudeModificator);
    VariableMagnitude variableMagnitude() const { return _variableMagnitude; }
    virtual float Calculate(int /*level*/, const Object* /*owner*/) const { return 0; }

private:
    VariableMagnitude _variableMagnitude = VariableMagnitude::NotUse;
};

/// Gives the numbers of one tier of a tool.
class IMagnitudeCalculator {
public:
    virtual ~IMagnitudeCalculator() = default;
    virtual float Calc(float baseValue, VariableMagnitude variableMagnitude) const = 0;
};

/// An effect that gets its numbers from an `IMagnitudeCalculator`.
class IMagnitudeApplicationWithCalculator {
public:
    virtual ~IMagnitudeApplicationWithCalculator() = default;
    virtual void ApplyMagnitudes(const IMagnitudeCalculator& calculator) = 0;
};
